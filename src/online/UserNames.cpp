#include "online/UserNames.h"

#include <utf8proc.h>

#include <algorithm>
#include <cstdlib>
#include <memory>

namespace {

// What is no UTF-8 becomes the character that stands for nothing known.
std::u32string Decoded(std::string_view text) {
    constexpr char32_t unknown = 0xFFFD;
    std::u32string characters;
    for (std::size_t at = 0; at < text.size();) {
        utf8proc_int32_t character;
        const auto size = utf8proc_iterate(reinterpret_cast<const utf8proc_uint8_t*>(text.data()) + at,
                                           static_cast<utf8proc_ssize_t>(text.size() - at), &character);
        characters += size > 0 ? static_cast<char32_t>(character) : unknown;
        at += std::max<std::size_t>(1, size > 0 ? static_cast<std::size_t>(size) : 1);
    }
    return characters;
}

std::string Encoded(std::u32string_view characters) {
    std::string text;
    for (const char32_t character : characters) {
        utf8proc_uint8_t bytes[4];
        text.append(reinterpret_cast<const char*>(bytes),
                    static_cast<std::size_t>(utf8proc_encode_char(static_cast<utf8proc_int32_t>(character), bytes)));
    }
    return text;
}

bool IsWhiteSpace(char32_t character) {
    const auto category = utf8proc_category(static_cast<utf8proc_int32_t>(character));
    return (character >= 0x09 && character <= 0x0D) || character == 0x85 ||
           (category >= UTF8PROC_CATEGORY_ZS && category <= UTF8PROC_CATEGORY_ZP);
}

bool IsLetterOrDigit(char32_t character) {
    const auto category = utf8proc_category(static_cast<utf8proc_int32_t>(character));
    return character <= 0xFFFF &&
           ((category >= UTF8PROC_CATEGORY_LU && category <= UTF8PROC_CATEGORY_LO) || category == UTF8PROC_CATEGORY_ND);
}

// In small letters.
std::string Folded(std::string_view text, int more = 0) {
    utf8proc_uint8_t* mapped = nullptr;
    const auto size =
        utf8proc_map(reinterpret_cast<const utf8proc_uint8_t*>(text.data()), static_cast<utf8proc_ssize_t>(text.size()), &mapped,
                     utf8proc_option_t(UTF8PROC_DECOMPOSE | UTF8PROC_CASEFOLD | more));
    const std::unique_ptr<utf8proc_uint8_t, decltype(&std::free)> owned(mapped, std::free);
    return size < 0 ? std::string(text) : std::string(reinterpret_cast<const char*>(mapped), static_cast<std::size_t>(size));
}

// Also without accents, and with the digits that stand for letters turned back, or without any.
std::string Plain(std::string_view text, bool withDigits) {
    constexpr std::string_view digits = "0134578", letters = "oieastb";
    std::string plain;
    for (const char c : Folded(text, UTF8PROC_COMPAT | UTF8PROC_STRIPMARK))
        if (const std::size_t digit = digits.find(c); withDigits && digit != digits.npos)
            plain += letters[digit];
        else if (c < '0' || c > '9')
            plain += c;
    return plain;
}

// Those that stand inside harmless words too, such as "therapist", offend only where they are the whole name.
struct BadWord {
    std::string_view word;
    bool whole = false;
};
constexpr BadWord badWords[] = {
    {"fuck"},         {"shit"},       {"bitch"},        {"whore"},      {"asshole"},    {"arsehole"},    {"bastard"},
    {"nigger"},       {"nigga"},      {"faggot"},       {"pussy"},      {"dildo"},      {"hitler"},      {"motherfuck"},
    {"blowjob"},      {"wichser"},    {"arschloch"},    {"hurensohn"},  {"putain"},     {"pendejo"},     {"cunt", true},
    {"twat", true},   {"wank", true}, {"wanker", true}, {"slut", true}, {"cock", true}, {"dick", true},  {"penis", true},
    {"anus", true},   {"cum", true},  {"tits", true},   {"ass", true},  {"arse", true}, {"porn", true},  {"rape", true},
    {"rapist", true}, {"nazi", true}, {"fag", true},    {"spic", true}, {"kike", true}, {"fotze", true}, {"merde", true},
};

template <class Visit>
void ForEachWord(std::string_view list, Visit visit) {
    while (!list.empty()) {
        const std::size_t comma = std::min(list.find(','), list.size());
        if (const std::string word = Trimmed(list.substr(0, comma)); !word.empty())
            visit(word);
        list.remove_prefix(std::min(comma + 1, list.size()));
    }
}

}

std::string Trimmed(std::string_view text) {
    std::u32string characters = Decoded(text);
    characters.erase(std::find_if_not(characters.rbegin(), characters.rend(), IsWhiteSpace).base(), characters.end());
    characters.erase(characters.begin(), std::ranges::find_if_not(characters, IsWhiteSpace));
    return Encoded(characters);
}

int Length(std::string_view text) {
    const std::u32string characters = Decoded(text);
    return static_cast<int>(characters.size() + std::ranges::count_if(characters, [](char32_t c) { return c > 0xFFFF; }));
}

bool HasSpecialChars(std::string_view text) {
    return !std::ranges::all_of(Decoded(text), [](char32_t c) { return IsLetterOrDigit(c) || IsWhiteSpace(c); });
}

std::vector<std::string> BadWords(std::string_view name, std::string_view more) {
    std::vector<std::string> found;
    const std::string spelled = Plain(name, true), letters = Plain(name, false);
    const auto look = [&](const std::string& word, bool whole) {
        if (whole ? spelled == word || letters == word
                  : spelled.find(word) != std::string::npos || letters.find(word) != std::string::npos)
            found.push_back(word);
    };
    for (const auto& [word, whole] : badWords)
        look(std::string(word), whole);
    ForEachWord(more, [&](const std::string& word) { look(Folded(word, UTF8PROC_STRIPMARK), false); });
    return found;
}

bool HasOneOf(std::string_view list, std::string_view name) {
    bool has = false;
    ForEachWord(list, [&, folded = Folded(name)](const std::string& word) { has |= folded.find(Folded(word)) != folded.npos; });
    return has;
}

std::string FromOthers(std::string_view text, int longest) {
    std::u32string characters = Decoded(text);
    std::erase_if(characters, [](char32_t character) {
        const auto category = utf8proc_category(static_cast<utf8proc_int32_t>(character));
        return category == UTF8PROC_CATEGORY_CN || category >= UTF8PROC_CATEGORY_ZL || category == UTF8PROC_CATEGORY_MN ||
               category == UTF8PROC_CATEGORY_ME;
    });
    if (static_cast<int>(characters.size()) > longest)
        characters.resize(static_cast<std::size_t>(longest));
    return Encoded(characters);
}
