#include "ui/TextHandler.h"

#include "Game.h"
#include "ui/Converter.h"

void DeclareSharedTexts(Game& game) {
    MasterManager& MM = game.state;
    const auto text = game.readings.Under("TextHandler.");
    text("PlayerQuorbsText", [&] { return Display(MM.Quorbs, TwoDecimals); });
    text("PlayerModPointsText", [&] { return Display(MM.ModPoints, TwoDecimals); });
    text("PlayerShardsText", [&] { return Display(MM.Shards, TwoDecimals); });
    text("PlayerTokensText", [&] { return Display(MM.AdTokens, TwoDecimals); });
    text("PlayerAcademyPointsText", [&] { return Display(MM.AcademyPoints, TwoDecimals); });
    text("PlayerOuroborosPointsText", [&] { return MM.OuroborosPoints > 0 ? Display(MM.OuroborosPoints, TwoDecimals) : ""; });
    text("PlayerDiamondsText", [&] { return std::to_string(MM.Diamonds); });
    text("QuorbsPerTickText", [&] { return Display(game.generatorManager.QuorbProduction(), TwoDecimals) + " / TICK"; });
}

void DeclareTotal(Game& game, const std::string& name, Target target, const Bonuses::Bonus& total) {
    game.readings("TextHandler." + name + "Caption", [text = TextOf(target)] { return text; });
    game.readings("TextHandler." + name + "Text", [=] { return ValueText(target, total()); });
    game.readings("TextHandler." + name + "Moved", [=] { return total() != Neutral(target); });
}
