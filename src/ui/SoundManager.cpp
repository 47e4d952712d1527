#include "ui/SoundManager.h"

#include "Game.h"

#include <utility>

SoundManager::SoundManager(Game& game) : Component(game) {
    game.taps("SoundManager.ChangeSoundEffectBool", [this] { MM.MuteVolume = !MM.MuteVolume; });
    game.taps("SoundManager.ChangeMusicBool", [this] { MM.MuteMusic = !MM.MuteMusic; });
    game.readings("SoundManager.MuteSoundCheckmark", [this] { return !MM.MuteVolume; });
    game.readings("SoundManager.MuteMusicCheckmark", [this] { return !MM.MuteMusic; });
}

void SoundManager::Play(Clip clip) {
    if (MM.MuteVolume || game.offlineManager.IsPaying())
        return;
    // A held button that can't pay goes on trying, and is refused aloud once.
    const std::optional<int> hold = game.buttonWithHold.buying;
    if (clip.name == "PurchaseDeniedClip" && hold && std::exchange(refusedHold, hold) == hold)
        return;
    game.events.Emit({Event::Sound, std::string(clip.name)});
}

void SoundManager::AnswerPurchase(bool bought, Clip clip) {
    if (!MM.AutomationPurchasing)
        Play(bought ? clip : Clip("PurchaseDeniedClip"));
}
