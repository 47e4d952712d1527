#include "player/Player.h"

#include "platform/DataFolder.h"
#include "player/ArcadeBot.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace {

constexpr char saveFile[] = "/DATA.text";

constexpr double night = 8 * hour;
constexpr double secondsATap = 0.5, secondsAFrame = 1 / 30.0;
constexpr double longestFrame = 1; // the booster counts down by one second a frame at most
constexpr int framesOfAPass = 16;  // that automation takes after a tick, one a step
constexpr int tapsToAPage = 2;
constexpr double secondsToRegister = 45;

constexpr double cheap = 1 / 30.0;           // of what the player has
constexpr double cheapExchange = 1 / 100.0;  // the rest of a material is for projects
constexpr double withinReach = 20 * minute;  // what takes longer to save for is not thought about
constexpr double timeToRebuild = 4 * minute; // of the visit, after a reset
constexpr double timeToLeave = 15;           // of the visit, for the laboratory
constexpr double worthAReset = 1.5;          // times what the last one paid
constexpr double worthOfModPoints = 2;       // doubling them is as good as doubling Quorbs so many times
constexpr double worthOfShards = 1.5;
constexpr double worthOfResearchPoints = 1;
constexpr double worthOfLoot = 0.5;   // academy points and materials
constexpr int worthAFastBuy = 2;      // more levels than the taps that it takes
constexpr double worthPlanning = 0.2; // of a loadout: so much more than it holds
constexpr int tapsForACrew = 4;
constexpr double betweenGames = 5 * hour, timeForAGame = 80;

// Quorbs, mod points, shards, research points and what each mark puts out, as precise as the screen has it.
std::vector<BigDouble> ShownProduction(const Game& game) {
    std::vector<BigDouble> shown = {Reading(game, "TextHandler.QuorbsPerTickText").Number(),
                                    Reading(game, "TextHandler.ModPointsPerBatchInsideText").Number(),
                                    Reading(game, "TextHandler.SMShardsPerOperationText").Number(),
                                    Reading(game, "TextHandlerResearch.RLRPGainedPerStudyText").Number()};
    for (int mark = 1; mark <= markCount; ++mark)
        shown.push_back(Reading(game, "TextHandler.MinimizedMK" + std::to_string(mark) + "OutputText").Number());
    return shown;
}

// Whoever is out on the mission comes back first.
void PickCrew(Game& game, int mission) {
    game.Tap("Missions.Open" + (missionCodes.begin() + (mission - 1))->word);
    game.Tap("Missions.StopMission");
    game.Tap(IsFarm(mission) ? "Missions.AssignOptimalUnits" : "Missions.AssignMaxPersonnel");
    game.Tap("Missions.MissionStarter");
    game.Tap("NavigationManager.Back");
}

}

const std::vector<Profile> profiles = {
    {.name = "keen", .firstVisit = 3 * hour, .visit = 5 * minute, .every = hour},
    {.name = "busy", .firstVisit = 30 * minute, .visit = 10 * minute, .every = 6 * hour},
    {.name = "careless", .firstVisit = 3 * hour, .visit = 5 * minute, .every = hour, .careless = true},
};

Player::Player(const Profile& profile, unsigned seed, const std::vector<Setting>& tuning, const std::filesystem::path& folder)
    : profile(profile), tuning(tuning), random(seed), imagined(NewGame(otherPhone)) {
    if (!folder.empty()) {
        if (!std::filesystem::exists(folder.string() + saveFile))
            throw std::invalid_argument("no save in " + folder.string());
        phone.files[saveFile] = *DataFolder(folder).Read(saveFile);
    }
    LoadGame();
    if (game->state.ShipIntroDone) {
        phone.now = game->state.TimeOfSave;
        time = std::max(phone.now.SecondsSince(Phone::firstTap), 0.0);
    }
    diary.Begin(*game, time);
    game->Tap("StartGameSetter.AcceptPrivacyToggle");
    game->Tap("StartGameSetter.AcceptContinue");
    Enter();
    if (!game->state.ShipIntroDone) {
        Wait(3); // the introduction, which asks for the first ship
        Look();
        Tap("FleetManager.UnlockShip1");
    }
}

void Player::LeaveSave(const std::filesystem::path& folder) {
    if (!away)
        game->saveSystem.SaveGame();
    DataFolder(folder).Write(saveFile, phone.files.at(saveFile));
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
        if (std::exchange(away, false)) {
            LoadGame();
            Enter();
            if (time >= day && Reading(*game, "SkyvaultManager.AccountReward").Shows())
                CreateAccount();
        }
        const bool hasLaboratory = !profile.careless && game->state.ShipUnlocked[6];
        const double lastRound = visit.end - (hasLaboratory ? timeToLeave : 0);
        if (time >= lastRound) {
            leaves = std::min(visit.end, end);
            PrepareToLeave();
            continue;
        }
        leaves = std::min(lastRound, end);
        const double before = time;
        profile.careless ? PlayAtRandom() : PlayWithCare();
        if (time == before && !PlayArcade())
            Wait(std::min(UntilTick(), leaves - time));
        Look();
    }
}

// The visit that is on, or else the next one.
Player::Visit Player::NextVisit(double from) const {
    if (from < profile.firstVisit)
        return {0, profile.firstVisit};
    const double morning = std::floor(from / day) * day;
    double start = morning + std::floor((from - morning) / profile.every) * profile.every;
    if (from >= start + profile.visit || start <= profile.firstVisit)
        start += profile.every;
    if (start >= morning + day - night)
        start = morning + day;
    return {start, start + profile.visit};
}

std::unique_ptr<Game> Player::NewGame(Phone& on) const {
    auto made = std::make_unique<Game>(on.platform());
    made->tuning.Set("NavigationManager.SkipLoading", 1);
    for (const auto& [name, value] : tuning)
        made->tuning.Set(name, value);
    return made;
}

void Player::LoadGame() {
    game = NewGame(phone);
    game->random.seed(static_cast<unsigned>(random()));
    game->Start();
    offers = AllOffers(*game);
    claims = AllClaims(*game);
}

void Player::Enter() {
    diary.visits.push_back(time);
    game->Tap("StartGameSetter.StartButton");
    do {
        game->Tap("OfflineManager.SetOfflineAutomationYes");
        game->Frame(0);
    } while (game->state.OfflineLoading);
    diary.Book(*game, time, "chests"); // those of a new day
    page = "generators";
    Look();
}

// By his second day the game is worth keeping.
void Player::CreateAccount() {
    GoTo("account");
    for (const auto& [field, text] : {std::pair("Username", "Player"),
                                      {"Email", "player@example.org"},
                                      {"Password", "a long secret"},
                                      {"PasswordConfirm", "a long secret"}})
        game->Type(std::string("SkyvaultManager.Register") + field, text);
    Wait(secondsToRegister);
    game->Tap("SkyvaultManager.CreateAccount");
    game->Frame(0);
    diary.Book(*game, time, page);
}

void Player::PassTime(double seconds) {
    time += seconds;
    phone.now.steps += std::llround(seconds * DateTime::second);
}

// A frame ends with each tick and each step of the missions, since the game drops what goes beyond one.
void Player::Wait(double seconds) {
    diary.Book(*game, time, page);
    while (seconds > 0) {
        const bool isPassing = game->state.AutomationStatus && framesSinceTick < framesOfAPass;
        const bool hasCrewsOut = std::ranges::count(game->state.PlanetMissionActive, true) > 0;
        const double step = hasCrewsOut ? game->spaceAcademyMain.SecondsToStep() : longestFrame;
        const double frame = std::min({seconds, UntilTick(), step, isPassing ? secondsAFrame : longestFrame});
        PassTime(frame);
        game->Frame(frame);
        seconds -= frame;
        framesSinceTick = game->tickHandler.TickFill() == 0 ? 0 : framesSinceTick + 1;
    }
    diary.Book(*game, time, "chests");
}

double Player::UntilTick() const {
    return (1 - game->tickHandler.TickFill()) * game->tickHandler.MaxTickTime() + 0.001;
}

// Puts away what has come up.
void Player::Look() {
    game->events.Take();
    if (Reading(*game, "Gear.GearAvailable").Shows())
        TakeGear();
    if (game->navigationManager.PanelIsOpen())
        game->Tap("NavigationManager.Back");
    for (const Reading tutorial(*game, "DialogueManager.TutorialBox"); tutorial.Shows();)
        game->Tap("DialogueManager.ContinueButton");
    diary.Book(*game, time, page);
    diary.Watch(*game, time);
}

// Deciding

void Player::PlayWithCare() {
    const double before = time;
    if (game->state.ShipUnlocked[8] && !HasBegunAnew(*game) && HasTimeToRebuild())
        BeginAnew();
    SpendShards(); // a reset would take them
    if (ResetPays()) {
        SpendResearchPoints();
        SpendOnWhatLasts();
        Reset();
    }
    Research();
    for (const Claim& claim : claims)
        while (IsHere() && claim.Waits())
            Take(claim);
    SendCrews();
    SpendModPoints();
    Shop(Offer::Diamonds);
    Shop(Offer::Tokens);
    Shop(Offer::Cores);
    Shop(Offer::AcademyPoints);
    Shop(Offer::ArcadePoints);
    BuyWhatIsCheap();
    Automate();
    if (const Offer* best = time == before ? BestBuy() : nullptr)
        Buy(*best);
}

// Not at the end of a visit, and not before an absence so much longer than usual that a young run would waste it.
bool Player::ResetPays() const {
    const double end = NextVisit(time).end;
    return HasTimeToRebuild() && NextVisit(end).start - end < 3 * profile.every && CanReset() &&
           game->state.ModPointsToBeGained > game->state.ModPointsLastLoop * worthAReset && !AwaitsFirstFruits();
}

bool Player::HasTimeToRebuild(double after) const {
    return time + after + timeToRebuild < NextVisit(time).end;
}

// Of the mine, and of the laboratory.
bool Player::AwaitsFirstFruits() const {
    const auto isAtHand = [&](int ship) {
        return game->state.ShipUnlocked[ship] ||
               Reading(*game, "ButtonRecoloring.Ship" + std::to_string(ship) + "UnlockRecolor").Shows();
    };
    return (game->state.ShardsAllTime == 0 && isAtHand(5)) || (game->state.ResearchLevelsThisConstruction == 0 && isAtHand(6));
}

// Cheapest first, but a door that the next reset will pay for comes before all that would put it off.
void Player::SpendModPoints() {
    const MasterManager& MM = game->state;
    while (IsHere() && MM.ModPoints != leftOver) {
        const Offer *cheapest = nullptr, *door = nullptr;
        BigDouble lowest, doorPrice = MM.ModPoints + MM.ModPointsLastLoop;
        for (const Offer& offer : offers) {
            if (offer.currency != Offer::ModPoints || !(offer.opens ? offer.Open() : CanBuy(offer)))
                continue;
            const BigDouble price = offer.price.Number();
            if (offer.opens && price < doorPrice)
                door = &offer, doorPrice = price;
            if (!offer.opens && (!cheapest || price < lowest) && offer.Wanted())
                cheapest = &offer, lowest = price;
        }
        if (door && CanBuy(*door))
            Buy(*door);
        else if (cheapest && (!door || lowest < doorPrice * cheap))
            Buy(*cheapest, [&] { return cheapest->price.Number() < MM.ModPoints * cheap; });
        else
            leftOver = MM.ModPoints;
    }
}

// Cheapest first, so unlocking comes before all.
void Player::SpendShards() {
    while (IsHere()) {
        const Offer* cheapest = nullptr;
        BigDouble lowest;
        for (const Offer& offer : offers)
            if (offer.currency == Offer::Shards && CanBuy(offer))
                if (const BigDouble price = offer.price.Number(); !cheapest || price < lowest)
                    cheapest = &offer, lowest = price;
        if (!cheapest)
            return;
        if (!cheapest->opens && Reading(*game, "ShardMining.FastBuyButton").Shows() &&
            Reading(*game, "ShardMining.AffordableText").Number() > worthAFastBuy)
            FastBuy(cheapest->page, {"NavigationManager.ShardUnfinishedMilestones", "ShardMining.FastBuyButtonMethodShards"});
        else
            Buy(*cheapest);
    }
}

// While he is here: the least that is left first.
void Player::Research() {
    if (const Offer* next = game->state.ShipUnlocked[6] && IsHere() ? CheapestResearch() : nullptr)
        Start(*next);
}

const Offer* Player::CheapestResearch() const {
    const Offer* cheapest = nullptr;
    for (const Offer& offer : offers)
        if (offer.currency == Offer::ResearchPoints && offer.Open() &&
            (!cheapest || offer.price.Number() < cheapest->price.Number()))
            cheapest = &offer;
    return cheapest;
}

// Or else the cheapest.
const Offer* Player::DearestResearchWithin(const BigDouble& means) const {
    const Offer* dearest = CheapestResearch();
    for (const Offer& offer : offers)
        if (offer.currency == Offer::ResearchPoints && offer.Open())
            if (const BigDouble left = offer.price.Number(); left <= means && left > dearest->price.Number())
                dearest = &offer;
    return dearest;
}

BigDouble Player::ResearchPointsAfter(double seconds) const {
    const ResearchLaboratory& laboratory = game->researchLaboratory;
    const double study = laboratory.FinalStudyTickGoal() * game->tickHandler.MaxTickTime();
    return laboratory.Balance() + laboratory.NextFindings().points * std::floor(seconds / study);
}

// Before a reset takes them: on levels that a few ticks complete.
void Player::SpendResearchPoints() {
    while (IsHere() && HasTimeToRebuild(UntilTick() + timeToLeave)) {
        const BigDouble means = game->researchLaboratory.Balance() / 4;
        const Offer* next = CheapestResearch();
        if (!next || next->price.Number() > means)
            return;
        Start(*next);
        Wait(UntilTick());
    }
}

// An absence completes one level at most, and drains a good half of what it brings.
void Player::PrepareToLeave() {
    const double end = NextVisit(time).end;
    for (const Offer& offer : offers)
        if (offer.page == "laboratory" && IsHere() && CanBuy(offer))
            Buy(offer, [&] { return time + timeToLeave / 3 < end && offer.price.Number() < game->state.Quorbs * cheap; });
    if (const Offer* next = DearestResearchWithin(ResearchPointsAfter(NextVisit(end).start - end) / 2))
        Start(*next);
    Wait(leaves - time);
}

// That of shards knows only the rows of the list as it was last laid out.
void Player::FastBuy(const std::string& where, std::initializer_list<const char*> taps) {
    GoTo(where);
    diary.purchases.push_back(time);
    for (const char* tap : taps)
        Tap(tap);
}

// The first of those that are offered.
void Player::TakeGear() {
    GoTo("gear");
    const auto offer = std::get<std::string>(game->Read("Gear.Offer"));
    Tap("Gear.Unlock" + offer.substr(0, offer.find(' ')));
}

// Cheapest first. A card counts as several levels, so its turn comes early and he saves up for it.
void Player::Shop(Offer::Currency currency) {
    while (IsHere()) {
        const Offer* next = nullptr;
        BigDouble lowest;
        for (const Offer& offer : offers) {
            if (offer.currency != currency || !offer.Open() || !offer.Wanted())
                continue;
            CanBuy(offer); // for the diary
            if (const BigDouble price = offer.price.Number() / offer.levels; !next || price < lowest)
                next = &offer, lowest = price;
        }
        if (!next || !next->CanBuy())
            return;
        if (currency == Offer::AcademyPoints && Reading(*game, "Gear.AllGearAcquiredOverlay").Shows() &&
            Reading(*game, "Gear.AffordableText").Number() > worthAFastBuy)
            FastBuy(next->page, {"Gear.FastBuyButtonMethodGear"});
        else
            Buy(*next);
    }
}

// One round of the pages. What opens something is bought at any price.
void Player::BuyWhatIsCheap() {
    for (const Offer& offer : offers) {
        const auto isCheap = [&] {
            return offer.price.Number() < (offer.stock ? offer.stock.Number() * cheapExchange : game->state.Quorbs * cheap);
        };
        if (offer.currency > Offer::Materials || !IsHere() || LoadoutIsAtWork(offer.ship) || !CanBuy(offer))
            continue;
        if (offer.currency == Offer::Points)
            SpendPoints(offer.page);
        else if (offer.opens || isCheap())
            Buy(offer, isCheap);
    }
}

// Points have no other use, so they go at once, to what gives most.
void Player::SpendPoints(const std::string& where) {
    while (IsHere()) {
        const Offer* best = nullptr;
        BigDouble most;
        for (const Offer& offer : offers) {
            if (offer.page != where || !CanBuy(offer))
                continue;
            Imagine(offer);
            imagined->state.NewSMOperationsThisLoop += imagined->bonuses.Total(Goal::StartOperations); // the next loop's
            BigDouble worth = (1 + Outlook(*imagined).Earned(hour)) * Pow(imagined->loopCycle.FinalMPPerBatch(), worthOfModPoints);
            if (game->state.ShipFirstUnlockStat[5])
                worth *= Pow(imagined->shardMining.FinalShardsPerOperation(), worthOfShards);
            if (game->state.ShipUnlocked[6])
                worth *= Pow(imagined->researchLaboratory.FinalRPGain(), worthOfResearchPoints);
            if (game->state.PersonnelBuilt)
                worth *= Pow(imagined->bonuses.Total(Goal::AcademyPoints) * imagined->bonuses.Total(Goal::Materials), worthOfLoot);
            if (worth > most)
                best = &offer, most = worth;
        }
        if (!best)
            return;
        Buy(*best);
        if (best->ship > 0)
            unplanned[best->ship].push_back(best->install);
    }
}

// Before a reset takes the Quorbs. Cheapest first.
void Player::SpendOnWhatLasts() {
    while (IsHere() && HasTimeToRebuild()) {
        const Offer* cheapest = nullptr;
        for (const Offer& offer : offers)
            if (offer.outlasts && CanBuy(offer) && (!cheapest || offer.price.Number() < cheapest->price.Number()))
                cheapest = &offer;
        if (!cheapest)
            return;
        Buy(*cheapest);
    }
}

// What he has installed by hand he adds to the ship's loadout, once it is worth the way.
void Player::Automate() {
    const MasterManager& MM = game->state;
    if (MM.AutomationsAcquired > 0 && !MM.AutomationStatus && IsHere()) {
        GoTo("automation");
        Tap("AutomationManager.ToggleAutomation");
    }
    for (int ship = 1; ship <= treeCount; ++ship) {
        const std::string number = std::to_string(ship);
        const auto planned = static_cast<double>(MM.ShipLoadoutList[ship][1].size());
        if (!IsHere() || static_cast<double>(unplanned[ship].size()) <= planned * worthPlanning ||
            Reading(*game, FillPattern("AutomationManager.Ship{}LoadoutOverlay", number)).Shows())
            continue;
        GoTo("loadout " + number);
        for (const int install : std::exchange(unplanned[ship], {}))
            Tap(FillPattern("AutomationManager.LoadoutAddShip{1}RU{2}", number, std::to_string(install)));
        Tap(FillPattern("AutomationManager.ApplyShip{}Loadout", number));
        if (!MM.ShipLoadoutActivated[ship])
            Tap(FillPattern("AutomationManager.ToggleShip{}Loadout", number));
    }
}

bool Player::LoadoutIsAtWork(int ship) const {
    const MasterManager& MM = game->state;
    return ship > 0 && MM.AutomationStatus && MM.ShipLoadoutActivated[ship] &&
           MM.ShipLoadoutProgress[ship] < std::ssize(MM.ShipLoadoutList[ship][1]);
}

// Campaigns first. Once a visit he looks whether those that are out should make room for better ones.
void Player::SendCrews() {
    if (Reading(*game, "NavigationManager.MissionOverviewClosed").Shows())
        return;
    const Missions& missions = game->missions;
    const bool looks = std::exchange(crewsSeen, diary.visits.back()) != diary.visits.back();
    for (const bool farms : {false, true})
        for (int mission = missionCount; mission >= 1; --mission)
            if (IsFarm(mission) == farms && IsHere() &&
                (missions.IsRunning(mission) ? looks && DeservesABetterCrew(mission)
                                             : missions.CanStart(mission) && missions.Idle(PlanetOf(mission)) > 0))
                SendCrew(mission);
}

void Player::SendCrew(int mission) {
    GoTo("missions");
    diary.purchases.push_back(time);
    PickCrew(*game, mission);
    Wait(tapsForACrew * secondsATap);
}

// It would be home in half the time.
bool Player::DeservesABetterCrew(int mission) const {
    const auto secondsLeft = [&](const Game& of) {
        return IsFarm(mission) ? of.missions.Duration(mission, of.missions.CrewOf(mission)) : of.missions.SecondsLeft(mission);
    };
    imagined->state = game->state;
    PickCrew(*imagined, mission);
    return secondsLeft(*imagined) < secondsLeft(*game) / 2;
}

// When there is nothing else to do, a few times a day.
bool Player::PlayArcade() {
    if (time < arcadeLeft + betweenGames || time + timeForAGame > leaves ||
        Reading(*game, "ArcadeManager.TopArcadeNotAvailable").Shows())
        return false;
    GoTo("arcade");
    Tap("NavigationManager.OpenMainArcade");
    Tap("ArcadeManager.StartGameButton");
    const int points = game->state.ArcadePointsAllTime;
    BigDouble quorbs;
    const Reading isOn(*game, "ArcadeManager.InPlay"), isOver(*game, "ArcadeManager.ContinueButton");
    for (ArcadeBot bot(*game, ArcadeBot::Skill(0.5), static_cast<unsigned>(random())); !isOver.Shows(); Wait(secondsAFrame)) {
        bot.Act(secondsAFrame);
        if (isOn.Shows())
            quorbs = game->state.QuorbsThisLoop;
    }
    diary.games.push_back({time, std::get<bool>(game->Read("ArcadeManager.BlingBlong")) ? "Bling Blong" : "Snek",
                           game->state.ArcadePointsAllTime - points,
                           Reading(*game, "TextHandler.RewardTickText").Number().ToDouble(), game->state.QuorbsThisLoop / quorbs});
    arcadeLeft = time;
    Tap("NavigationManager.Back");
    page = "generators";
    return true;
}

// What pays for itself first, the time until it can be paid included. Nothing while that is being saved for.
const Offer* Player::BestBuy() const {
    const Outlook now(*game);
    const BigDouble& quorbs = game->state.Quorbs;
    const BigDouble reach = quorbs + now.Earned(std::min(withinReach, NextVisit(time).end - time));
    const Offer* best = nullptr;
    double soonest = 7 * day;
    for (const Offer& offer : offers) {
        if (offer.currency != Offer::Quorbs || !offer.Open())
            continue;
        const BigDouble price = offer.price.Number();
        if (price > reach || (price < quorbs && !offer.button.Shows()))
            continue;
        double seconds = now.SecondsToEarn(price - quorbs);
        if (!offer.opens && seconds < soonest) {
            Imagine(offer);
            seconds += Outlook(*imagined).SecondsToEarn(price, &now);
        }
        if (seconds < soonest)
            best = &offer, soonest = seconds;
    }
    return best && best->button.Shows() ? best : nullptr;
}

void Player::Imagine(const Offer& offer) const {
    imagined->state = game->state;
    imagined->state.Quorbs = std::max(game->state.Quorbs, offer.price.Number() * 1.01); // a shown price is rounded
    imagined->Tap(offer.tap);
    imagined->events.Take();
}

// One round of all offers, in any order and for as long as the finger happens to stay.
void Player::PlayAtRandom() {
    const auto oneIn = [this](unsigned cases) { return random() % cases == 0; };
    if (CanReset() && oneIn(20))
        Reset();
    for (const Claim& claim : claims)
        if (IsHere() && claim.Waits() && oneIn(10))
            Take(claim);
    std::vector<const Offer*> possible, researches;
    for (const Offer& offer : offers)
        if (CanBuy(offer))
            possible.push_back(&offer);
        else if (offer.currency == Offer::ResearchPoints && offer.Open())
            researches.push_back(&offer);
    if (!researches.empty() && (Reading(*game, "ResearchLaboratory.Idle").Shows() || oneIn(10)))
        Start(*researches[random() % researches.size()]);
    if (oneIn(10))
        SendCrews();
    std::ranges::shuffle(possible, random);
    for (const Offer* offer : possible)
        if (IsHere() && offer->CanBuy())
            Buy(*offer, [&] { return !oneIn(offer->hold.empty() ? 3 : 60); });
}

// Acting

bool Player::CanBuy(const Offer& offer) {
    if (!offer.CanBuy())
        return false;
    diary.CouldPay(offer, time);
    return true;
}

// Only the time of the way is spent: the game asks nobody where he is.
void Player::GoTo(const std::string& place) {
    if (std::exchange(page, place) == place)
        return;
    sheet.clear();
    Wait(tapsToAPage * secondsATap);
}

void Player::Tap(const std::string& name) {
    game->Tap(name);
    Wait(secondsATap);
}

void Player::Take(const Claim& claim) {
    GoTo(claim.page);
    for (const std::string& tap : claim.taps)
        game->Tap(tap);
    Wait(secondsATap);
    Look();
}

// Once, and again as long as he wants more.
void Player::Buy(const Offer& offer, const std::function<bool()>& more) {
    GoTo(offer.page);
    if (!offer.sheet.empty() && std::exchange(sheet, offer.sheet) != offer.sheet)
        Tap(offer.sheet);
    diary.purchases.push_back(time);

    const auto goesOn = [&] { return more && IsHere() && offer.CanBuy() && more(); };
    if (diary.bought.insert(offer.name).second)
        BuyFirst(offer);
    else if (offer.hold.empty() || !goesOn())
        Tap(offer.tap);
    if (offer.hold.empty())
        while (goesOn())
            Tap(offer.tap);
    else if (goesOn())
        Hold(offer, goesOn);
}

void Player::Start(const Offer& research) {
    if (research.running.Shows())
        return;
    GoTo(research.page);
    diary.purchases.push_back(time);
    Tap(research.tap);
}

// A modifier is bought when all has just been cleared, so it is tried on the end of the last run.
void Player::BuyFirst(const Offer& offer) {
    const auto shown = [&] {
        if (offer.currency != Offer::ModPoints)
            return ShownProduction(*game);
        imagined->state = lastRun;
        imagined->state.LMLevel = game->state.LMLevel;
        return ShownProduction(*imagined);
    };
    const auto before = shown();
    game->Tap(offer.tap);
    const auto after = shown();
    double effect = 0;
    for (std::size_t at = 0; at < after.size(); ++at)
        if (before[at] > 0)
            effect = std::max(effect, (after[at] / before[at] - 1).ToDouble());
    diary.firsts.push_back({time, offer.name, effect});
    Wait(secondsATap);
}

void Player::Hold(const Offer& offer, const std::function<bool()>& goesOn) {
    game->buttonWithHold.Press(offer.tap, offer.hold);
    do
        Wait(secondsAFrame);
    while (goesOn());
    game->buttonWithHold.Release(offer.tap);
    Wait(secondsATap);
}

// Once, to see what it is like.
void Player::BeginAnew() {
    GoTo("ship 8");
    Tap("NavigationManager.OpenOuroborosResetPanel");
    Tap("OuroborosResetter.PerformOuruborosReset");
    page = "generators";
    unplanned = {};
}

bool Player::CanReset() const {
    return !Reading(*game, "NavigationManager.LoopResetConfirmationPanelClosed").Shows();
}

void Player::Reset() {
    GoTo("loop");
    Tap("LoopModifiers.PerformLoopButton");
    diary.WillReset(*game, time);
    lastRun = game->state;
    Tap("LoopModifiers.PerformLoop");
    page = "modifier tree";
    unplanned = {};
}
