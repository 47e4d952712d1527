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

// Quorbs, mod points, shards, research points and what each mark puts out.
std::vector<BigDouble> Production(const Game& game) {
    std::vector<BigDouble> production = {game.generatorManager.QuorbProduction(), game.loopCycle.FinalMPPerBatch(),
                                         game.shardMining.FinalShardsPerOperation(), game.researchLaboratory.NextFindings().points};
    for (int mark = 1; mark <= markCount; ++mark)
        production.push_back(game.generatorManager.MKProduction(mark));
    return production;
}

// Whose rank points buy it, if any do.
int PayingShip(const Wish& wish) {
    return wish.currency == Currency::RankPoints ? ShipOf({Goal::Install, wish.number}) : 0;
}

// Whoever is out on the mission comes back first.
void PickCrew(Game& game, int mission) {
    game.Tap("Missions.Open" + missionCodes.WordOf(mission));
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
    wishes = AllWishes(*game);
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
    page = "Generators";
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
    for (const Event& event : game->events.Take())
        if (event.kind == Event::Sound)
            diary.heard.insert(event.name);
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
    Shop(Currency::Diamonds);
    Shop(Currency::Tokens);
    Shop(Currency::Cores);
    Shop(Currency::AcademyPoints);
    Shop(Currency::ArcadePoints);
    BuyWhatIsCheap();
    Automate();
    if (const Wish* best = time == before ? BestBuy() : nullptr)
        Buy(*best);
}

// Not at the end of a visit, and not before an absence so much longer than usual that a young run would waste it.
bool Player::ResetPays() const {
    const double end = NextVisit(time).end;
    return HasTimeToRebuild() && NextVisit(end).start - end < 3 * profile.every && CanReset() &&
           game->state.ModPointsToBeGained > game->state.ModPointsEarned[LastLoop] * worthAReset && !AwaitsFirstFruits();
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
    return (game->state.ShardsEarned[AllTime] == 0 && isAtHand(5)) ||
           (game->state.ResearchLevels[ThisConstruction] == 0 && isAtHand(6));
}

// Cheapest first, but a door that the next reset will pay for comes before all that would put it off.
void Player::SpendModPoints() {
    const MasterManager& MM = game->state;
    while (IsHere() && MM.ModPoints != leftOver) {
        const Wish *cheapest = nullptr, *door = nullptr;
        BigDouble lowest, doorPrice = MM.ModPoints + MM.ModPointsEarned[LastLoop];
        for (const Wish& wish : wishes) {
            if (wish.currency != Currency::ModPoints || !(wish.opens() ? wish.Open() : CanBuy(wish)))
                continue;
            const BigDouble price = wish.Price();
            if (wish.opens() && price < doorPrice)
                door = &wish, doorPrice = price;
            if (!wish.opens() && (!cheapest || price < lowest) && wish.wanted())
                cheapest = &wish, lowest = price;
        }
        if (door && CanBuy(*door))
            Buy(*door);
        else if (cheapest && (!door || lowest < doorPrice * cheap))
            Buy(*cheapest, [&] { return cheapest->Price() < MM.ModPoints * cheap; });
        else
            leftOver = MM.ModPoints;
    }
}

// Cheapest first, so unlocking comes before all.
void Player::SpendShards() {
    while (IsHere()) {
        const Wish* cheapest = nullptr;
        BigDouble lowest;
        for (const Wish& wish : wishes)
            if (wish.currency == Currency::Shards && CanBuy(wish))
                if (const BigDouble price = wish.Price(); !cheapest || price < lowest)
                    cheapest = &wish, lowest = price;
        if (!cheapest)
            return;
        if (!cheapest->opens() && Reading(*game, "ShardMining.FastBuyButton").Shows() &&
            game->shardUpgrades.CountAffordableShard() > worthAFastBuy)
            FastBuy(cheapest->in, {"NavigationManager.ShardUnfinishedMilestones", "ShardMining.FastBuyButtonMethodShards"});
        else
            Buy(*cheapest);
    }
}

// While he is here: the least that is left first.
void Player::Research() {
    if (const Wish* next = game->state.ShipUnlocked[6] && IsHere() ? CheapestResearch() : nullptr)
        Start(*next);
}

const Wish* Player::CheapestResearch() const {
    const Wish* cheapest = nullptr;
    for (const Wish& wish : wishes)
        if (wish.currency == Currency::ResearchPoints && wish.Open() && (!cheapest || wish.Price() < cheapest->Price()))
            cheapest = &wish;
    return cheapest;
}

// Or else the cheapest.
const Wish* Player::DearestResearchWithin(const BigDouble& means) const {
    const Wish* dearest = CheapestResearch();
    for (const Wish& wish : wishes)
        if (wish.currency == Currency::ResearchPoints && wish.Open())
            if (const BigDouble left = wish.Price(); left <= means && left > dearest->Price())
                dearest = &wish;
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
        const Wish* next = CheapestResearch();
        if (!next || next->Price() > means)
            return;
        Start(*next);
        Wait(UntilTick());
    }
}

// An absence completes one level at most, and drains a good half of what it brings.
void Player::PrepareToLeave() {
    const double end = NextVisit(time).end;
    for (const Wish& wish : wishes)
        if (wish.in == "ResearchMainMenu" && IsHere() && CanBuy(wish))
            Buy(wish, [&] { return time + timeToLeave / 3 < end && wish.Price() < game->state.Quorbs * cheap; });
    if (const Wish* next = DearestResearchWithin(ResearchPointsAfter(NextVisit(end).start - end) / 2))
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
    GoTo("GearPanel");
    const auto pieces = std::get<Value::List>(game->Read("Gear.Offer"));
    Tap("Gear.Unlock" + std::get<std::string>(pieces.front()));
}

// Cheapest first. A card counts as several levels, so its turn comes early and he saves up for it.
void Player::Shop(Currency currency) {
    while (IsHere()) {
        const Wish* next = nullptr;
        BigDouble lowest;
        for (const Wish& wish : wishes) {
            if (wish.currency != currency || !wish.Open() || !wish.wanted())
                continue;
            CanBuy(wish); // for the diary
            if (const BigDouble price = wish.Price() / wish.levels; !next || price < lowest)
                next = &wish, lowest = price;
        }
        if (!next || !next->CanBuy())
            return;
        if (currency == Currency::AcademyPoints && Reading(*game, "Gear.AllGearAcquiredOverlay").Shows() &&
            game->gear.Affordable() > worthAFastBuy)
            FastBuy(next->in, {"Gear.FastBuyButtonMethodGear"});
        else
            Buy(*next);
    }
}

// One round of the pages. What opens something is bought at any price.
void Player::BuyWhatIsCheap() {
    const MasterManager& MM = game->state;
    for (const Wish& wish : wishes) {
        const auto isCheap = [&] {
            if (wish.opens())
                return true;
            return wish.Price() < (wish.currency == Currency::Materials ? MM.Material[wish.number] * cheapExchange
                                   : wish.currency == Currency::Quorbs  ? MM.Quorbs * cheap
                                                                        : MM.Blueprints);
        };
        switch (wish.currency) {
        case Currency::LevelPoints:
        case Currency::RankPoints:
            if (IsHere() && !LoadoutIsAtWork(PayingShip(wish)) && CanBuy(wish))
                SpendPoints(wish.in);
            break;
        case Currency::Quorbs:
        case Currency::Materials:
        case Currency::Blueprints:
            if (IsHere() && wish.wanted() && CanBuy(wish) && isCheap())
                Buy(wish, isCheap);
            break;
        default: // has a round of its own
            break;
        }
    }
}

// Points have no other use, so they go at once, to what gives most.
void Player::SpendPoints(const std::string& where) {
    while (IsHere()) {
        const Wish* best = nullptr;
        BigDouble most;
        for (const Wish& wish : wishes) {
            if (wish.in != where || !CanBuy(wish))
                continue;
            Imagine(wish);
            imagined->state.Operations[ThisLoop] += imagined->bonuses.Total(Goal::StartOperations); // the next loop's
            BigDouble worth = (1 + Outlook(*imagined).Earned(hour)) * Pow(imagined->loopCycle.FinalMPPerBatch(), worthOfModPoints);
            if (game->state.ShipFirstUnlockStat[5])
                worth *= Pow(imagined->shardMining.FinalShardsPerOperation(), worthOfShards);
            if (game->state.ShipUnlocked[6])
                worth *= Pow(imagined->researchLaboratory.FinalRPGain(), worthOfResearchPoints);
            if (game->state.PersonnelBuilt)
                worth *= Pow(imagined->bonuses.Total(Goal::AcademyPoints) * imagined->bonuses.Total(Goal::Materials), worthOfLoot);
            if (worth > most)
                best = &wish, most = worth;
        }
        if (!best)
            return;
        Buy(*best);
        if (const int ship = PayingShip(*best); ship > 0)
            unplanned[ship].push_back(best->number - InstallNumber(ship, 0));
    }
}

// Before a reset takes the Quorbs. Cheapest first.
void Player::SpendOnWhatLasts() {
    while (IsHere() && HasTimeToRebuild()) {
        const Wish* cheapest = nullptr;
        for (const Wish& wish : wishes)
            if (wish.outlasts && CanBuy(wish) && (!cheapest || wish.Price() < cheapest->Price()))
                cheapest = &wish;
        if (!cheapest)
            return;
        Buy(*cheapest);
    }
}

// What he has installed by hand he adds to the ship's loadout, once it is worth the way.
void Player::Automate() {
    const MasterManager& MM = game->state;
    if (MM.AutomationsAcquired > 0 && !MM.AutomationStatus && IsHere()) {
        GoTo("AutomationMenu");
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
            quorbs = game->state.QuorbsEarned[ThisLoop];
    }
    diary.games.push_back({time, std::get<bool>(game->Read("ArcadeManager.BlingBlong")) ? "Bling Blong" : "Snek",
                           game->state.ArcadePointsAllTime - points,
                           std::stod(std::get<std::string>(game->Read("TextHandler.RewardTickText"))),
                           game->state.QuorbsEarned[ThisLoop] / quorbs});
    arcadeLeft = time;
    Tap("NavigationManager.Back");
    page = "Generators";
    return true;
}

// What pays for itself first, the time until it can be paid included. Nothing while that is being saved for.
const Wish* Player::BestBuy() const {
    const Outlook now(*game);
    const BigDouble& quorbs = game->state.Quorbs;
    const BigDouble reach = quorbs + now.Earned(std::min(withinReach, NextVisit(time).end - time));
    const Wish* best = nullptr;
    double soonest = 7 * day;
    for (const Wish& wish : wishes) {
        if (wish.currency != Currency::Quorbs || !wish.wanted() || !wish.Open())
            continue;
        const BigDouble price = wish.Price();
        if (price > reach || (price < quorbs && !wish.CanBuy()))
            continue;
        double seconds = now.SecondsToEarn(price - quorbs);
        if (!wish.opens() && seconds < soonest) {
            Imagine(wish);
            seconds += Outlook(*imagined).SecondsToEarn(price, &now);
        }
        if (seconds < soonest)
            best = &wish, soonest = seconds;
    }
    return best && best->CanBuy() ? best : nullptr;
}

void Player::Imagine(const Wish& wish) const {
    imagined->state = game->state;
    imagined->state.Quorbs = std::max(game->state.Quorbs, wish.Price());
    imagined->Tap(wish.tap);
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
    std::vector<const Wish*> possible, researches;
    for (const Wish& wish : wishes)
        if (CanBuy(wish))
            possible.push_back(&wish);
        else if (wish.currency == Currency::ResearchPoints && wish.Open())
            researches.push_back(&wish);
    if (!researches.empty() && (Reading(*game, "ResearchLaboratory.Idle").Shows() || oneIn(10)))
        Start(*researches[random() % researches.size()]);
    if (oneIn(10))
        SendCrews();
    std::ranges::shuffle(possible, random);
    for (const Wish* wish : possible)
        if (IsHere() && wish->CanBuy())
            Buy(*wish, [&] { return !oneIn(wish->hold.empty() ? 3 : 60); });
}

// Acting

bool Player::CanBuy(const Wish& wish) {
    if (!wish.CanBuy())
        return false;
    diary.CouldPay(wish, time);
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
void Player::Buy(const Wish& wish, const std::function<bool()>& more) {
    GoTo(wish.in);
    if (!wish.sheet.empty() && std::exchange(sheet, wish.sheet) != wish.sheet)
        Tap(wish.sheet);
    diary.purchases.push_back(time);

    const auto goesOn = [&] { return more && IsHere() && wish.CanBuy() && more(); };
    if (diary.bought.insert(wish.tap).second)
        BuyFirst(wish);
    else if (wish.hold.empty() || !goesOn())
        Tap(wish.tap);
    if (wish.hold.empty())
        while (goesOn())
            Tap(wish.tap);
    else if (goesOn())
        Hold(wish, goesOn);
}

void Player::Start(const Wish& research) {
    if (research.number == game->state.RUpicker)
        return;
    GoTo(research.in);
    diary.purchases.push_back(time);
    Tap(research.tap);
}

// A modifier is bought when all has just been cleared, so it is tried on the end of the last run.
void Player::BuyFirst(const Wish& wish) {
    const auto shown = [&] {
        if (wish.currency != Currency::ModPoints)
            return Production(*game);
        imagined->state = lastRun;
        imagined->state.LMLevel = game->state.LMLevel;
        return Production(*imagined);
    };
    const auto before = shown();
    game->Tap(wish.tap);
    const auto after = shown();
    double effect = 0;
    for (std::size_t at = 0; at < after.size(); ++at)
        if (before[at] > 0)
            effect = std::max(effect, (after[at] / before[at] - 1).ToDouble());
    diary.firsts.push_back({time, wish.tap, effect});
    Wait(secondsATap);
}

void Player::Hold(const Wish& wish, const std::function<bool()>& goesOn) {
    game->buttonWithHold.Press(wish.tap, wish.hold);
    do
        Wait(secondsAFrame);
    while (goesOn());
    game->buttonWithHold.Release(wish.tap);
    Wait(secondsATap);
}

// Once, to see what it is like.
void Player::BeginAnew() {
    GoTo("ship 8");
    Tap("NavigationManager.OpenOuroborosResetPanel");
    Tap("OuroborosResetter.PerformOuruborosReset");
    page = "Generators";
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
    page = "LoopModUpgradesView";
    unplanned = {};
}
