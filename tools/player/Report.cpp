// Plays the game as a person would, and tells how it went.

#include "player/Player.h"
#include "ui/Converter.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstring>
#include <map>

namespace {

constexpr double minute = 60, hour = 60 * minute, day = 24 * hour;

constexpr char usage[] =
    "player [PROFILE] [--days N | --hours N | --minutes N] [--seed N] [--set NAME=VALUE]...\n"
    "\n"
    "Plays the game from its first start and tells when what was reached. With a profile it also tells what was bought,\n"
    "what that did, and where the game left the player waiting.\n"
    "\n"
    "  active    is always there\n"
    "  visitor   looks in for 5 minutes every hour, and sleeps 8 hours\n"
    "  careless  is always there and buys at random whatever can be bought\n"
    "\n"
    "--set changes a tuning value, such as GeneratorManager.MK2StartCost=80\n";

std::string TimeText(double time) {
    const auto seconds = std::lround(time);
    const auto days = seconds / 86'400;
    char text[40];
    std::snprintf(text, sizeof text, "%ld:%02ld:%02ld", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
    return (days ? "day " + std::to_string(days + 1) + "  " : "") + text;
}

std::string Percent(double part) {
    char text[40];
    std::snprintf(text, sizeof text, part < 10 ? "+%.1f %%" : "+%.0f %%", 100 * part);
    return text;
}

void PrintMilestones(const std::vector<const Player*>& players) {
    std::printf("%-24s", "Reached");
    for (const Player* player : players)
        std::printf("%18s", player->profile.name.c_str());
    std::printf("\n");
    std::vector<std::string> names;
    for (const auto& milestone : players[0]->milestones)
        names.push_back(milestone.name);
    const auto when = [&](const std::string& name) { return players[0]->Reached(name).value_or(INFINITY); };
    std::stable_sort(names.begin(), names.end(), [&](const auto& a, const auto& b) { return when(a) < when(b); });
    for (const std::string& name : names) {
        if (std::none_of(players.begin(), players.end(), [&](const Player* player) { return player->Reached(name); }))
            continue;
        std::printf("%-24s", name.c_str());
        for (const Player* player : players) {
            const auto time = player->Reached(name);
            std::printf("%18s", time ? TimeText(*time).c_str() : "-");
        }
        std::printf("\n");
    }
}

void PrintPurchases(const Player& player) {
    std::printf("\n%-20s%12s  Bought\n", "Until", "A tick");
    auto at = player.purchases.begin();
    for (double end = 2 * minute; at != player.purchases.end(); end = end < day ? std::min(end * 2, day) : end + day) {
        std::map<const Offer*, int> counts;
        BigDouble production;
        for (; at != player.purchases.end() && at->time < end; ++at) {
            counts[at->offer] += at->times;
            production = at->production;
        }
        std::string until = TimeText(end), shown = Display(production, TwoDecimals), line;
        const auto print = [&] {
            std::printf("%-20s%12s  %s\n", std::exchange(until, "").c_str(), std::exchange(shown, "").c_str(),
                        std::exchange(line, "").c_str());
        };
        for (const Offer& offer : player.offers) {
            if (!counts.contains(&offer))
                continue;
            if (line.size() > 80)
                print();
            line += (line.empty() ? "" : ", ") + offer.name + (counts[&offer] > 1 ? " x" + std::to_string(counts[&offer]) : "");
        }
        if (!line.empty())
            print();
    }
}

void PrintFirstLevels(const Player& player) {
    std::printf("\n%-24s%18s%16s\n", "First level", "When", "Raises output");
    std::map<const Offer*, bool> known;
    for (const Player::Purchase& purchase : player.purchases)
        if (!std::exchange(known[purchase.offer], true) && !purchase.offer->opens)
            std::printf("%-24s%18s%16s\n", purchase.offer->name.c_str(), TimeText(purchase.time).c_str(),
                        purchase.effect > 0 ? Percent(purchase.effect).c_str() : "nothing");
}

void PrintLongestWait(const Player& player) {
    const double end = std::min(player.time, hour);
    double before = 0, longest = 0, from = 0;
    const auto wait = [&](double until) {
        if (until - before > longest) {
            longest = until - before;
            from = before;
        }
        before = until;
    };
    for (const Player::Purchase& purchase : player.purchases)
        if (purchase.worthwhile && purchase.time < end)
            wait(purchase.time);
    wait(end);
    std::printf("\nThe longest wait for a worthwhile purchase in the first hour took %s, from %s on.\n", TimeText(longest).c_str(),
                TimeText(from).c_str());
}

void PrintWorthless(const Player& player) {
    std::set<const Offer*> worthless = player.offered;
    for (const Player::Purchase& purchase : player.purchases)
        if (purchase.worthwhile)
            worthless.erase(purchase.offer);
    std::printf("\nNever worth buying:");
    const char* separator = " ";
    for (const Offer& offer : player.offers)
        if (worthless.contains(&offer))
            std::printf("%s%s", std::exchange(separator, ", "), offer.name.c_str());
    std::printf("%s\n", worthless.empty() ? " nothing" : "");
}

}

int main(int argc, char** argv) try {
    std::string name;
    double length = day;
    unsigned seed = 1;
    std::vector<Player::Setting> tuning;
    for (int at = 1; at < argc; ++at) {
        const std::string word = argv[at];
        const auto value = [&] {
            return at + 1 < argc ? std::string(argv[++at]) : throw std::invalid_argument(word + " needs a value");
        };
        if (word == "--days")
            length = std::stod(value()) * day;
        else if (word == "--hours")
            length = std::stod(value()) * hour;
        else if (word == "--minutes")
            length = std::stod(value()) * minute;
        else if (word == "--seed")
            seed = static_cast<unsigned>(std::stoul(value()));
        else if (word == "--set") {
            const std::string setting = value();
            const auto equals = setting.find('=');
            if (equals == setting.npos)
                throw std::invalid_argument("--set needs NAME=VALUE");
            tuning.push_back({setting.substr(0, equals), std::stod(setting.substr(equals + 1))});
        } else if (std::any_of(profiles.begin(), profiles.end(), [&](const Profile& profile) { return profile.name == word; }))
            name = word;
        else {
            std::fputs(usage, word == "--help" ? stdout : stderr);
            return word == "--help" ? 0 : 2;
        }
    }

    std::vector<std::unique_ptr<Player>> players;
    std::vector<const Player*> views;
    for (const Profile& profile : profiles)
        if (name.empty() || name == profile.name) {
            players.push_back(std::make_unique<Player>(profile, seed, tuning));
            players.back()->Play(length);
            views.push_back(players.back().get());
        }
    PrintMilestones(views);
    if (name.empty())
        return 0;
    const Player& player = *players[0];
    PrintPurchases(player);
    PrintFirstLevels(player);
    if (!player.profile.careless && player.profile.visit >= hour)
        PrintLongestWait(player);
    if (!player.profile.careless)
        PrintWorthless(player);
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 2;
}
