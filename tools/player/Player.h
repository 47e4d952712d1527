#pragma once

#include "player/Offers.h"
#include "player/Outlook.h"
#include "player/Phone.h"

#include <memory>
#include <optional>
#include <set>

// When someone plays, and how. All times in seconds.
struct Profile {
    std::string name;
    double visit, every;   // how long a visit lasts, and from one to the next
    double night;          // without any visit, at the end of a day
    bool careless = false; // buys at random whatever can be bought
};
extern const std::vector<Profile> profiles;

// A person who plays the game: sees what the screen shows, taps and holds, waits, leaves and comes back. Buys what pays for
// itself first, and saves for what opens something new when that is sooner.
class Player {
public:
    struct Setting {
        std::string name;
        BigDouble value;
    };

    struct Purchase {
        double time;
        const Offer* offer;
        int times;            // more than one when the button was held
        bool worthwhile;      // it pays for itself, or opens something
        double effect;        // the largest rise of a shown production: 0.05 is 5 %
        BigDouble production; // Quorbs a tick, afterwards
    };

    struct Milestone {
        std::string name;
        std::function<bool(const Game&)> reached;
        std::optional<double> time = {};
    };

    explicit Player(const Profile& profile, unsigned seed = 1, const std::vector<Setting>& tuning = {});

    void Play(double seconds); // goes on from where the player is

    std::optional<double> Reached(const std::string& milestone) const;

    const Profile profile;
    const std::vector<Offer> offers = AllOffers();
    std::vector<Purchase> purchases;
    std::vector<Milestone> milestones;
    std::set<const Offer*> offered; // could have been bought some time
    double time = 0;                // since the first tap
    std::unique_ptr<Game> game;

private:
    struct Visit {
        double start, end;
    };
    Visit NextVisit(double from) const;

    void OpenGame();
    void PassTime(double seconds);
    void Wait(double seconds);
    void WaitForTick(double atMost);

    struct Choice {
        const Offer* offer = nullptr;
        bool worthwhile = false;
    };
    Choice Choose(const Visit& visit);
    Outlook Imagine(const Offer& offer) const; // as if it was bought
    Choice ChooseAnything();
    void Buy(const Choice& choice);

    std::vector<BigDouble> ShownProduction() const;

    const std::vector<Setting> tuning;
    std::mt19937 random;
    bool away = false;
    Phone phone, otherPhone;
    std::unique_ptr<Game> imagined;    // where the player thinks purchases through
    std::set<const Offer*> notForSale; // though the price is there
};
