#include "ui/TextHandler.h"

#include "Game.h"
#include "ui/Converter.h"

void DeclareSharedTexts(Game& game) {
    MasterManager& MM = game.state;
    const auto number = [&](std::initializer_list<const char*> names, Decimals decimals, auto value) {
        for (const char* name : names)
            game.readings("TextHandler." + std::string(name), [=] { return Display(value(), decimals); });
    };
    number({"CurrentQuorbsText", "PlayerQuorbsText"}, TwoDecimals, [&] { return MM.Quorbs; });
    number({"PlayerModPointsText"}, TwoDecimals, [&] { return MM.ModPoints; });
    number({"CurrentShardsText", "PlayerShardsText"}, TwoDecimals, [&] { return MM.Shards; });
    number({"PlayerTokensText"}, TwoDecimals, [&] { return MM.AdTokens; });
    number({"PlayerAcademyPointsText"}, TwoDecimals, [&] { return MM.AcademyPoints; });

    game.readings("TextHandler.QuorbsPerTickText",
                  [&] { return Display(game.generatorManager.QuorbProduction(), TwoDecimals) + " / TICK"; });
    game.readings("TextHandler.PlayerDiamondsText", [&] { return std::to_string(MM.Diamonds); });
    game.readings("TextHandler.PlayerOuroborosPointsText",
                  [&] { return MM.OuroborosPoints > 0 ? Display(MM.OuroborosPoints, TwoDecimals) : ""; });
}

void DeclareTotal(Game& game, const std::string& name, Target target, const Bonuses::Bonus& total) {
    game.readings("TextHandler." + name + "Caption", [text = TextOf(target)] { return text; });
    game.readings("TextHandler." + name + "Text", [=] { return ValueText(target, total()); });
    game.readings("TextHandler." + name + "Moved", [=] { return total() != Neutral(target); });
}
