// Plays the game as a person would, and tells how it went.

#include "player/Report.h"

#include <algorithm>
#include <cstdio>

namespace {

constexpr char usage[] =
    "player [PROFILE] [--days N | --hours N | --minutes N] [--seed N] [--set NAME=VALUE]... [--from FOLDER] [--save FOLDER]\n"
    "\n"
    "Plays the game for so long and tells when what was reached. With a profile it also tells how the figures grew, what\n"
    "the resets paid, where diamonds and tokens came from, what was new each day and where the game left the player waiting.\n"
    "\n"
    "  keen      plays three hours, then 5 minutes every hour, and sleeps 8 hours\n"
    "  busy      plays half an hour, then 10 minutes three times a day\n"
    "  careless  comes as often as the keen one, but buys and resets at random\n"
    "\n"
    "--set   changes a tuning value, such as GeneratorManager.MK2StartCost=80\n"
    "--from  goes on from the save in a folder; all that is bought from there on is told as new\n"
    "--save  leaves the last save of a profile in a folder that the game can be started on\n";

// Also beyond what a double holds: "2.5e2000".
BigDouble NumberOf(const std::string& text) {
    // Splits at the `e` so that the exponent never has to fit a floating-point type: "2.5e2000"
    // becomes the parts 2.5 and 2000. Without an `e` the whole text is the first part and the
    // exponent is 0.
    const auto e = text.find('e');
    return BigDouble::FromParts(std::stold(text.substr(0, e)), e == text.npos ? 0 : std::stoll(text.substr(e + 1)));
}

}

// The try spans the whole body, so a bad number, a missing value or a failure while playing ends
// as one line on stderr and exit code 2.
int main(int argc, char** argv) try {
    std::string name, from, save;
    // A day unless told otherwise. Lengths aren't added up, the last one counts: `--days 1 --hours
    // 2` plays two hours.
    double length = day;
    unsigned seed = 1;
    std::vector<Player::Setting> tuning;
    for (int at = 1; at < argc; ++at) {
        const std::string word = argv[at];
        // Moves `at` on to the value, so that the loop's own step then goes past both words. Call
        // it once per option.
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
        else if (word == "--from")
            from = value();
        else if (word == "--save")
            save = value();
        else if (word == "--set") {
            const std::string setting = value();
            const auto equals = setting.find('=');
            if (equals == setting.npos)
                throw std::invalid_argument("--set needs NAME=VALUE");
            tuning.push_back({setting.substr(0, equals), NumberOf(setting.substr(equals + 1))});
        } else if (std::ranges::count(profiles, word, &Profile::name) > 0)
            name = word;
        else {
            // Help that was asked for is a success and goes to stdout; an unknown word gets the
            // same text on stderr and exit code 2.
            std::fputs(usage, word == "--help" ? stdout : stderr);
            return word == "--help" ? 0 : 2;
        }
    }
    // Without a name all profiles are played, and players[0] below would merely be the first of
    // them.
    if (name.empty() && !save.empty())
        throw std::invalid_argument("--save needs a profile");

    // A name can only have come from `profiles`, so players[0] exists whenever it is used below.
    std::deque<Player> players;
    for (const Profile& profile : profiles)
        if (name.empty() || name == profile.name)
            players.emplace_back(profile, seed, tuning, from).Play(length);
    PrintMilestones(players);
    if (!name.empty())
        PrintReport(players[0]);
    if (!save.empty())
        players[0].LeaveSave(save);
} catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 2;
}
