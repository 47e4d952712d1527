/*
 * Registers names through the form of a running game and calls the two word filters directly. The
 * form test fills the fields, taps the button and expects one of two outcomes: a request with a
 * status text, or an objection and no request. The filter tests give IsOffensive and HasOneOf
 * names that must hit and names that must miss, so a filter made stricter or looser fails on one
 * of the lists.
 */
#include "online/UserNames.h"

#include "OnlineTest.h"

class UserNamesTest : public OnlineTest {};

// Several rows break two rules at once, and the message expected fixes the order of the checks. 21
// letters with a 7-character password complain of the name's length; "Ann!" with a differing
// confirmation complains of the "!"; blanks with a differing confirmation complain of the
// passwords.
TEST_F(UserNamesTest, TheFirstObjectionIsTold) {
    constexpr char good[] = "a long secret", passes[] = "";
    // The limit of 20 counts characters, not bytes: twenty "é" take 40 bytes in UTF-8 and still
    // pass. Eight blanks pass as a password, so passwords are not trimmed as names are.
    const struct {
        std::string name;
        const char *password, *confirmation, *message;
    } attempts[] = {
        // clang-format off
        {"Ann",                       good,       good,       passes},
        {" Ann ",                     good,       good,       passes},
        {"Żółw",                      good,       good,       passes},
        {"Мария",                     good,       good,       passes},
        {"名前",                      good,       good,       passes},
        {"A\tB",                      good,       good,       passes},
        {std::string(20, 'a'),        good,       good,       passes},
        {"éééééééééééééééééééé",      good,       good,       passes},
        {std::string(21, 'a'),        good,       good,       "Max 20 characters for username"},
        {"Ann",                       "        ", "        ", passes},
        {"Ann",                       "1234567",  "1234567",  "Password too short! (Min. 8)"},
        {std::string(21, 'a'),        "1234567",  "1234567",  "Max 20 characters for username"},
        {"Ann Lee",                   good,       good,       "White spaces not allowed"},
        {"Ann Lee!",                  good,       good,       "Only letters or digits allowed"},
        {"Ann🙂",                     good,       good,       "Only letters or digits allowed"},
        {"Ann\xFF",                   good,       good,       "Only letters or digits allowed"},
        {"   ",                       good,       good,       "Enter Username"},
        {"",                          "",         "",         "Enter Username"},
        {"   ",                       good,       "another",  "Passwords do not Match."},
        {"Ann",                       good,       "A long secret", "Passwords do not Match."},
        {"Ann!",                      good,       "another",  "Only letters or digits allowed"},
        {"TheADMINofAll",             good,       good,       "Username not allowed"},
        {"Adm1n",                     good,       good,       "Username not allowed"},
        {"fuck you!",                 good,       "another",  "Username not allowed"},
        // clang-format on
    };
    service.answer = [](const auto&) { return Service::Reply{.status = 500, .body = {}}; };
    for (const auto& [name, password, confirmation, message] : attempts) {
        SCOPED_TRACE(name);
        // Requests of earlier rows would otherwise still count for this one.
        service.asked.clear();
        Fill("RegisterUsername", name);
        Fill("RegisterPassword", password);
        Fill("RegisterPasswordConfirm", confirmation);
        game.Tap("SkyvaultManager.CreateAccount");
        // The std::string makes this compare contents; two plain char pointers would compare
        // addresses.
        const bool isSent = message == std::string(passes);
        // The name is shown trimmed: " Ann " gives "Registering User: Ann...".
        EXPECT_EQ(Text("SkyvaultManager.RegisterStatusText"), isSent ? "Registering User: " + Trimmed(name) + "..." : "");
        EXPECT_TRUE(isSent || Text("SkyvaultManager.Objection") == message);
        EXPECT_EQ(service.Asked("/accounts/create"), isSent);
        // The status text must be gone after 1.1 seconds, so the next row starts from an empty
        // one.
        Play(1.1);
        EXPECT_EQ(Text("SkyvaultManager.RegisterStatusText"), "");
    }
}

TEST_F(UserNamesTest, OffensiveNamesAreRefusedAndHarmlessOnesAreNot) {
    // "ScunthorpeCunt" shows that a harmless word excuses only itself, not the rest of the name.
    for (const char* name : {"FUCKyou", "fück", "B1tch", "BigAss", "a55", "Ass69", "N1GG3R", "ni99a", "Nazis", "TheCunt", "ХУЙ",
                             "ScunthorpeCunt", "Arschloch"})
        EXPECT_TRUE(IsOffensive(name)) << name;
    // Most of these hold an offensive word inside a longer, harmless one.
    for (const char* name : {"Scunthorpe", "therapist", "Cassandra", "Dickens", "Hancock", "Essex", "Yamashita", "Harshit", "Nazir",
                             "Raccoon", "Mississippi", "Uranus", "Class55", "Saltwater", "Analyst", "Grape", "Титан", "007", ""})
        EXPECT_FALSE(IsOffensive(name)) << name;
}

TEST_F(UserNamesTest, TheOwnersWordsCountInAnySpelling) {
    // Blanks around a listed word are dropped, and the word may stand anywhere in the name: " 007
    // " is found in "Agent007".
    for (const char* name : {"rivals", "TheRIVALS2", "R1vals", "Ríválš", "Agent007", "Ыёж"})
        EXPECT_TRUE(HasOneOf("rivals, 007 ,ёЖ", name)) << name;
    // "foot" contains "oot", which 007 would resemble if its digits were read as letters.
    for (const char* name : {"rival", "foot", "Ann", ""})
        EXPECT_FALSE(HasOneOf("rivals, 007 ,ёЖ", name)) << name;
    // An empty entry must be skipped, as an empty word is contained in any name.
    for (const char* nothing : {"", " ", ",", " , ,"})
        EXPECT_FALSE(HasOneOf(nothing, "Ann")) << nothing;
}
