/*
 * Prints as plain text what the diary of a simulated player has recorded. PrintReport goes through
 * the sections for one player, and PrintMilestones sets several players side by side. The helpers
 * only read: figures and charts take their values through SampleAt, and the lists of a day go
 * through PrintList, which breaks long lines. Samples, purchases, firsts and games have to be in
 * order of time, as they are searched by halving or walked through once; milestones are sorted
 * here.
 */
#include "player/Report.h"

#include "ui/Converter.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <utility>

namespace {

// Both the width at which lists break and the number of columns in a chart.
constexpr std::size_t lineWidth = 110;

// Rounds to whole seconds before splitting, so that 59.6 becomes 0:01:00 and not 0:00:60. 90061
// seconds give "1 d 1:01:01".
std::string TimeText(double time) {
    const auto seconds = std::lround(time);
    const auto days = seconds / 86'400;
    char text[40];
    std::snprintf(text, sizeof text, "%ld:%02ld:%02ld", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
    return (days ? std::to_string(days) + " d " : "") + text;
}

void PrintList(std::string head, const std::vector<std::string>& items) {
    std::string line;
    // Printing empties head and line, so the head stands on the first line only and the later ones
    // are indented by its 16 characters.
    const auto print = [&] { std::printf("%-16s%s\n", std::exchange(head, "").c_str(), std::exchange(line, "").c_str()); };
    for (const std::string& item : items) {
        if (line.size() + item.size() > lineWidth)
            print();
        // The last item is known by its address and not by its text, so an equal one before it
        // keeps its comma.
        line += item + (&item == &items.back() ? "" : ", ");
    }
    print();
}

// In the order of their times, those that were not reached last.
std::vector<Diary::Milestone> Sorted(std::vector<Diary::Milestone> milestones) {
    // A milestone that was not reached counts as infinitely late, and the stable sort leaves equal
    // times in the order they had.
    std::ranges::stable_sort(milestones, {}, [](const auto& milestone) { return milestone.time.value_or(INFINITY); });
    return milestones;
}

// The last sample at or before this time. Earlier times are raised to the start of the diary,
// because std::prev needs a sample in front of the place found; so one must have been taken no
// later than the start.
const Diary::Sample& SampleAt(const Diary& diary, double time) {
    return *std::prev(std::ranges::upper_bound(diary.samples, std::max(time, diary.start), {}, &Diary::Sample::time));
}

void PrintFigures(const Player& player) {
    std::printf("\n%-16s", "After");
    for (const Figure& figure : figures)
        std::printf("%11s", figure.name);
    // Hourly up to three hours, then at full days: from 3 hours, floor(3 / 24) + 1 leads to the
    // end of day 1, and from there to that of day 2.
    for (double time = hour; time <= player.time; time = time < 3 * hour ? time + hour : (std::floor(time / day) + 1) * day) {
        if (time < player.diary.start)
            continue;
        std::printf("\n%-16s", TimeText(time).c_str());
        // The values of a sample lie in the order of the figures, so one pointer moves along with
        // the loop.
        const double* value = SampleAt(player.diary, time).values.data();
        for (const Figure& figure : figures) {
            char text[40];
            std::snprintf(text, sizeof text, figure.IsPower() ? "e%.1f" : "%.4g", *value++);
            std::printf("%11s", text);
        }
    }
    std::printf("\n");
}

// Each column is a stretch of time. A letter on the curve is the last milestone in it.
void PrintCharts(const Player& player) {
    constexpr int height = 12;
    const Diary& diary = player.diary;
    const double stretch = (player.time - diary.start) / lineWidth;
    std::string signs(lineWidth, '*');
    std::vector<std::string> legend;
    for (const Diary::Milestone& milestone : Sorted(diary.milestones)) {
        if (!milestone.time)
            break;
        // A milestone reached at the very end would give column 110, one past the last, hence the
        // limit.
        char& sign = signs[std::min(static_cast<std::size_t>((*milestone.time - diary.start) / stretch), lineWidth - 1)];
        // The milestones come in order of time, so a sign that is taken belongs to the one just
        // before. Its entry leaves the legend, and the new one gets the same letter.
        if (sign != '*')
            legend.pop_back();
        sign = static_cast<char>('a' + legend.size() % 26);
        legend.push_back(sign + (": " + milestone.name));
    }
    for (std::size_t at = 0; at < figures.size(); ++at) {
        const double top = diary.samples.back().values[at];
        // The last value is the top of the scale and divides below, so a figure that ends at 0
        // gets no chart.
        if (figures[at].kind != Figure::Currency || top <= 0)
            continue;
        // One row more than the height, since both row 0 and row 12 are used.
        std::vector<std::string> rows(height + 1, std::string(lineWidth, ' '));
        for (std::size_t column = 0; column < lineWidth; ++column) {
            // A column shows the value at its right edge, so that the last one shows the end of
            // play.
            const double value = SampleAt(diary, diary.start + stretch * static_cast<double>(column + 1)).values[at];
            // With a top of 30, a value of 20 lands in row 20 / 30 * 12 = 8.
            rows[static_cast<std::size_t>(std::lround(value / top * height))][column] = signs[column];
        }
        std::printf("\n%s in a loop, from %s to %s\n", figures[at].name, TimeText(diary.start).c_str(),
                    TimeText(player.time).c_str());
        for (int row = height; row >= 0; --row)
            std::printf("         e%-5.1f|%s\n", top * row / height, rows[static_cast<std::size_t>(row)].c_str());
    }
    PrintList("", legend);
}

void PrintResets(const Diary& diary) {
    std::printf("\n%-6s%16s%16s%12s%12s%12s%12s%15s  %s\n", "Reset", "When", "Run", "Quorbs", "Paid", "Shards", "RP",
                "Ships rebuilt", "Next run as far after");
    int number = 0;
    for (const Diary::Reset& reset : diary.resets) {
        std::printf("%-6d%16s%16s%12s%12s%12s%12s%15d", ++number, TimeText(reset.time).c_str(), TimeText(reset.length).c_str(),
                    Display(reset.quorbs, TwoDecimals).c_str(), Display(reset.paid, TwoDecimals).c_str(),
                    Display(reset.shards, TwoDecimals).c_str(), Display(reset.researchPoints, TwoDecimals).c_str(), reset.rebuilt);
        // The percentage is the catching up measured against the run that this reset ended: 30
        // minutes after a run of two hours are 25 %. Without a time the columns stay empty.
        if (reset.caughtUp)
            std::printf("%16s%5.0f %%", TimeText(*reset.caughtUp).c_str(), 100 * *reset.caughtUp / reset.length);
        std::printf("\n");
    }
}

void PrintPurses(const Player& player) {
    for (const Diary::Purse& purse : player.diary.purses) {
        std::printf("\n%s: the cheapest next thing was out of reach for %s at most\n", purse.name,
                    TimeText(purse.LongestOutOfReach(player.time)).c_str());
        for (const auto& [number, today] : purse.days) {
            std::vector<std::string> items;
            double total = 0;
            for (const auto& [source, amount] : today.income) {
                items.push_back(source + " " + std::to_string(std::lround(amount)));
                total += amount;
            }
            items.push_back("left " + std::to_string(std::lround(today.balance)));
            // Day n begins at (n - 1) * day. A day of which the player has seen a minute or less
            // is left out.
            if ((number - 1) * day + minute < player.time)
                PrintList("day " + std::to_string(number) + ": +" + std::to_string(std::lround(total)), items);
        }
    }
}

void PrintNews(const Player& player) {
    std::printf("\nNew, and what its first level did to the output\n");
    auto first = player.diary.firsts.begin();
    // Days count from 1: a diary that starts after 2.5 days begins with day 3. The iterator is
    // shared by the days, so a first is listed once, and a day without any still gets its line.
    for (int days = static_cast<int>(player.diary.start / day) + 1; (days - 1) * day + minute < player.time; ++days) {
        std::vector<std::string> news;
        for (; first != player.diary.firsts.end() && first->time < days * day; ++first)
            news.push_back(first->name + (first->effect >= 0.005 ? " +" + Display(100 * first->effect, WholeNumber) + "%" : ""));
        PrintList("day " + std::to_string(days) + ": " + std::to_string(news.size()), news);
    }
}

void PrintGames(const Diary& diary) {
    if (diary.games.empty())
        return;
    std::printf("\nGames, their points and ticks, and what these did to the Quorbs of the run\n");
    for (auto game = diary.games.begin(); game != diary.games.end();) {
        // The day is taken from the next game to be printed, so days without games are passed
        // over, unlike in PrintNews. That game then falls within the inner loop, which moves the
        // outer one on.
        const int today = static_cast<int>(game->time / day) + 1;
        std::vector<std::string> games;
        for (; game != diary.games.end() && game->time < today * day; ++game) {
            char text[80];
            std::snprintf(text, sizeof text, "%s %d, %.0f ticks, x%s", game->title.c_str(), game->points, game->ticks,
                          Display(game->factor, TwoDecimals).c_str());
            games.push_back(text);
        }
        PrintList("day " + std::to_string(today) + ": " + std::to_string(games.size()), games);
    }
}

// The three longest gaps between these times.
void PrintGaps(const char* head, std::vector<double> times, double from, double until) {
    // Later times are dropped and the end is added instead, so that the wait still going on counts
    // too. From 0 to 100 with times 10 and 70, the gaps are 10, 60 and 30. The times must be
    // ascending, as each gap starts where the one before ended.
    std::erase_if(times, [&](double time) { return time >= until; });
    times.push_back(until);
    std::vector<std::pair<double, double>> gaps;
    for (const double time : times) {
        gaps.emplace_back(time - from, from);
        from = time;
    }
    // Pairs compare by length first; of two equal gaps the later one comes first.
    std::ranges::sort(gaps, std::greater());
    gaps.resize(std::min<std::size_t>(gaps.size(), 3));
    std::printf("%s\n", head);
    for (const auto& [length, start] : gaps)
        std::printf("%16s from %s on\n", TimeText(length).c_str(), TimeText(start).c_str());
}

void PrintWalls(const Player& player) {
    const Diary& diary = player.diary;
    std::printf("\n");
    // The hour is cut short by the end of the first visit or of play, as waits while he is gone
    // say nothing about prices. A diary begun after that has no such section.
    if (const double until = std::min({player.time, player.profile.firstVisit, hour}); diary.start < until)
        PrintGaps("The longest waits for a purchase in the first hour", diary.purchases, diary.start, until);
    std::vector<double> news;
    for (const Diary::First& first : diary.firsts)
        news.push_back(first.time);
    PrintGaps("The longest waits for something new", news, diary.start, player.time);

    const auto empty = std::ranges::count_if(diary.visits, [&](double start) {
        // The first purchase from the start of the visit on decides: if it comes after the visit's
        // length, or not at all, the visit was empty.
        const auto next = std::ranges::lower_bound(diary.purchases, start);
        return next == diary.purchases.end() || *next > start + player.profile.visit;
    });
    std::printf("%td of %zu visits were without a purchase.\n", empty, diary.visits.size());
}

void PrintNeverBought(const Diary& diary) {
    std::vector<std::string> names;
    // Both collections must be sorted in the same way, as set_difference walks through them in
    // step.
    std::ranges::set_difference(diary.offered, diary.bought, std::back_inserter(names));
    std::printf("\nCould be paid, and was never bought\n");
    PrintList("", names);
}

}

void PrintMilestones(const std::deque<Player>& players) {
    std::printf("%-24s", "Reached after");
    for (const Player& player : players)
        std::printf("%18s", player.profile.name.c_str());
    std::printf("\n");
    // The first player's milestones give the rows and their order, so there must be at least one
    // player. The others are matched by name.
    for (const Diary::Milestone& milestone : Sorted(players[0].diary.milestones)) {
        if (std::ranges::none_of(players, [&](const Player& player) { return player.diary.Reached(milestone.name).has_value(); }))
            continue;
        std::printf("%-24s", milestone.name.c_str());
        for (const Player& player : players) {
            const auto time = player.diary.Reached(milestone.name);
            std::printf("%18s", time ? TimeText(*time).c_str() : "-");
        }
        std::printf("\n");
    }
}

void PrintReport(const Player& player) {
    PrintFigures(player);
    PrintCharts(player);
    PrintResets(player.diary);
    PrintPurses(player);
    PrintGames(player.diary);
    PrintNews(player);
    PrintWalls(player);
    PrintNeverBought(player.diary);
}
