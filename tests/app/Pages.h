#pragma once

#include "Player.h"

// A page in a prepared state. Each feature lists its own in its folder's PageStates.cpp.
struct PageState {
    const char* name; // of its pictures
    void (*prepare)(MasterManager&);
    std::function<void(Game&)> open;
    QString click = {};                                              // a text to touch before the picture
    std::string settings = {};                                       // of the game's owner
    std::function<ServiceReply(const ServiceRequest&)> service = {}; // nobody answers without it
    double settles = 1;                                              // seconds until what has opened stands still
};

void PrintTo(const PageState& state, std::ostream* out);
std::string NameOf(const testing::TestParamInfo<PageState>& info);

class Pages : public testing::TestWithParam<PageState> {};

// Games that all features begin with
void New(MasterManager& MM);
void Middle(MasterManager& MM);
void Largest(MasterManager& MM);

// Ways there
void Home(Game& game);
void Away(Game& game); // to the summary of a night
std::function<void(Game&)> Open(const std::string& place);
std::function<void(Game&)> Listen(DialogueManager::Tutorial tutorial, const std::function<void(Game&)>& open); // to Pim
