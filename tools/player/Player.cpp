#include "player/Player.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr double minute = 60, hour = 60 * minute, day = 24 * hour;
constexpr double secondsATap = 0.5;
constexpr double worthWaitingFor = 7 * day;

std::vector<Player::Milestone> Milestones() {
    std::vector<Player::Milestone> milestones = {
        {"first purchase", [](const Game& game) { return game.state.QuorbGeneratorsMKLevel[1] >= 2; }},
        {"first tech upgrade", [](const Game& game) { return game.techUpgrades.TechUpgradesCount() > 0; }},
    };
    for (const int level : {1, 2, 3, 4, 5, 6, 8, 10, 15, 20})
        milestones.push_back({"level " + std::to_string(level), [=](const Game& game) { return game.state.PlayerLevel >= level; }});
    for (const int mark : {2, 3})
        milestones.push_back({"MK" + std::to_string(mark), [=](const Game& game) { return game.state.MKUnlockedBool[mark]; }});
    for (int ship = 2; ship <= shipCount; ++ship)
        milestones.push_back({"ship " + std::to_string(ship) + " affordable", [=](const Game& game) {
                                  return game.state.ShipUnlocked[ship] ||
                                         game.state.Quorbs >=
                                             ReadNumber(game, "TextHandler.Ship" + std::to_string(ship) + "UnlockCostText");
                              }});
    for (const int ship : {1, 2})
        for (int stage = 1; stage <= 4; ++stage)
            milestones.push_back({"ship " + std::to_string(ship) + " evolution " + std::to_string(stage),
                                  [=](const Game& game) { return game.state.ShipEvoLevel[ship] >= stage; }});
    return milestones;
}

}

const std::vector<Profile> profiles = {
    {.name = "active", .visit = day, .every = day, .night = 0},
    {.name = "visitor", .visit = 5 * minute, .every = hour, .night = 8 * hour},
    {.name = "careless", .visit = day, .every = day, .night = 0, .careless = true},
};

Player::Player(const Profile& profile, unsigned seed, const std::vector<Setting>& tuning)
    : profile(profile), milestones(Milestones()), tuning(tuning), random(seed),
      imagined(std::make_unique<Game>(otherPhone.platform())) {
    for (const auto& [name, value] : tuning)
        imagined->tuning.Set(name, value);
    OpenGame();
    Wait(3); // the introduction, which asks for the first ship
    game->Tap("FleetManager.UnlockShip1");
}

std::optional<double> Player::Reached(const std::string& milestone) const {
    const auto found =
        std::find_if(milestones.begin(), milestones.end(), [&](const Milestone& one) { return one.name == milestone; });
    if (found == milestones.end())
        throw std::invalid_argument("no such milestone: " + milestone);
    return found->time;
}

// Time

void Player::Play(double seconds) {
    const double end = time + seconds;
    while (time < end) {
        const Visit visit = NextVisit(time);
        if (time < visit.start) {
            if (!std::exchange(away, true))
                game->Pause(); // and the phone ends it
            PassTime(std::min(visit.start, end) - time);
            continue;
        }
        if (std::exchange(away, false))
            OpenGame();
        const Choice choice = profile.careless ? ChooseAnything() : Choose(visit);
        if (choice.offer)
            Buy(choice);
        else
            WaitForTick(std::min(visit.end, end) - time);
    }
}

// The visit that is on, or else the next one.
Player::Visit Player::NextVisit(double from) const {
    const double morning = std::floor(from / day) * day;
    double start = morning + std::floor((from - morning) / profile.every) * profile.every;
    if (from >= start + profile.visit)
        start += profile.every;
    if (start >= morning + day - profile.night)
        start = morning + day;
    return {start, start + profile.visit};
}

void Player::OpenGame() {
    game = std::make_unique<Game>(phone.platform());
    for (const auto& [name, value] : tuning)
        game->tuning.Set(name, value);
    game->random.seed(static_cast<unsigned>(random()));
    game->Start();
    game->Tap("StartGameSetter.StartButton");
    do
        game->Frame(0);
    while (game->state.OfflineLoading);
    game->Tap("NavigationManager.Back");
}

void Player::PassTime(double seconds) {
    time += seconds;
    phone.now.steps += std::llround(seconds * DateTime::second);
}

void Player::Wait(double seconds) {
    PassTime(seconds);
    game->Frame(seconds);
    if (game->navigationManager.PanelIsOpen())
        game->Tap("NavigationManager.Back");
    while (Shows(*game, "DialogueManager.TutorialBox"))
        game->Tap("DialogueManager.ContinueButton");
    for (Milestone& milestone : milestones)
        if (!milestone.time && milestone.reached(*game))
            milestone.time = time;
}

void Player::WaitForTick(double atMost) {
    const double left = (1 - std::get<double>(game->Read("TickHandler.TickFill"))) * game->tickHandler.MaxTickTime();
    Wait(std::min(left + 0.001, atMost));
}

// Spending

// What pays for itself first, the time until it can be paid included. Points have no other use, so they go at once, to what
// gives most.
Player::Choice Player::Choose(const Visit& visit) {
    const Outlook now(*game);
    Choice best;
    bool canPay = false;
    double bestSeconds = worthWaitingFor;
    for (const Offer& offer : offers) {
        if (!offer.Open(*game))
            continue;
        const BigDouble price = offer.Price(*game);
        const bool lit = offer.Lit(*game);
        if (lit) {
            offered.insert(&offer);
            notForSale.erase(&offer);
        } else if (game->state.Quorbs >= price)
            notForSale.insert(&offer);
        if (notForSale.contains(&offer))
            continue;

        double seconds = lit ? 0 : now.SecondsToEarn(price - game->state.Quorbs);
        if (time + seconds > visit.end)
            seconds = std::max(seconds, NextVisit(visit.end).start - time);
        bool worthwhile = true;
        if (!offer.opens) {
            const Outlook then = Imagine(offer);
            const BigDouble gain = then.Earned(hour) / now.Earned(hour) - 1;
            worthwhile = gain > 0;
            seconds = offer.price.empty() ? -gain.ToDouble() : seconds + then.SecondsToEarn(price, &now);
        }
        if (seconds < bestSeconds) {
            best = {&offer, worthwhile};
            bestSeconds = seconds;
            canPay = lit;
        }
    }
    return canPay ? best : Choice();
}

Outlook Player::Imagine(const Offer& offer) const {
    imagined->state = game->state;
    imagined->state.Quorbs = std::max(game->state.Quorbs, offer.Price(*game) * 1.01); // a shown price is rounded
    imagined->Tap(offer.tap);
    return Outlook(*imagined);
}

Player::Choice Player::ChooseAnything() {
    std::vector<const Offer*> possible;
    for (const Offer& offer : offers)
        if (offer.Open(*game) && offer.Lit(*game))
            possible.push_back(&offer);
    return possible.empty() ? Choice() : Choice{possible[random() % possible.size()]};
}

void Player::Buy(const Choice& choice) {
    const Offer& offer = *choice.offer;
    const auto before = ShownProduction();
    const auto isCheap = [&] { return offer.Lit(*game) && offer.Price(*game) * 50 < game->state.Quorbs; };
    int times = 1;
    if (!offer.hold.empty() && isCheap()) {
        times = 0;
        game->buttonWithHold.Press(offer.tap, offer.hold);
        game->events.Take();
        do {
            Wait(1 / 30.0);
            for (const Event& event : game->events.Take())
                times += event.kind == Event::Sound;
        } while (isCheap());
        game->buttonWithHold.Release(offer.tap);
    } else {
        game->Tap(offer.tap);
    }
    const auto after = ShownProduction();
    double effect = 0;
    for (std::size_t at = 0; at < after.size(); ++at)
        if (before[at] > 0)
            effect = std::max(effect, (after[at] / before[at] - 1).ToDouble());
    purchases.push_back({time, &offer, times, choice.worthwhile, effect, game->generatorManager.QuorbProduction()});
    Wait(secondsATap);
}

// Quorbs and what each mark puts out, as precise as the screen has it.
std::vector<BigDouble> Player::ShownProduction() const {
    std::vector<BigDouble> shown = {ReadNumber(*game, "TextHandler.QuorbsPerTickText")};
    for (int mark = 1; mark <= markCount; ++mark)
        shown.push_back(ReadNumber(*game, "TextHandler.MinimizedMK" + std::to_string(mark) + "OutputText"));
    return shown;
}
