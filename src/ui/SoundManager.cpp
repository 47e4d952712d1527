#include "ui/SoundManager.h"

#include "Game.h"

void SoundManager::Play(Clip clip) {
    if (!MM.MuteVolume)
        game.events.Emit({Event::Sound, std::string(clip.name)});
}
