#pragma once

#include <deque>
#include <string>
#include <utility>
#include <vector>

// Something for eyes and ears that is not state: the front end takes it away and plays it, nobody has to.
struct Event {
    enum Kind {
        Sound,  // the clip of this name
        PopUp,  // a gain that flashes up for a moment; a new one replaces it. The name is the sign of what
        Notice, // a message that stays for some seconds
        Moment, // one of the game's great ones, which fills the screen. The name is what has happened
    };

    Kind kind;
    std::string name;
    std::string text = {};
    double seconds = 0;

    bool operator==(const Event&) const = default;
};

class Events {
public:
    void Emit(Event event) {
        if (events.size() == unreadLimit)
            events.pop_front();
        events.push_back(std::move(event));
    }

    void Tell(const std::string& text, double seconds = 4, const std::string& name = "Message") {
        Emit({.kind = Event::Notice, .name = name, .text = text, .seconds = seconds});
    }

    std::vector<Event> Take() {
        std::vector<Event> taken(events.begin(), events.end());
        events.clear();
        return taken;
    }

private:
    static constexpr std::size_t unreadLimit = 100;

    std::deque<Event> events;
};
