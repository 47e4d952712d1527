#include "online/UserNames.h"

#include <utf8proc.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <iterator>
#include <memory>
#include <vector>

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

// In small letters and without accents.
std::string Folded(std::string_view text) {
    utf8proc_uint8_t* mapped = nullptr;
    const auto size =
        utf8proc_map(reinterpret_cast<const utf8proc_uint8_t*>(text.data()), static_cast<utf8proc_ssize_t>(text.size()), &mapped,
                     utf8proc_option_t(UTF8PROC_DECOMPOSE | UTF8PROC_COMPAT | UTF8PROC_CASEFOLD | UTF8PROC_STRIPMARK));
    const std::unique_ptr<utf8proc_uint8_t, decltype(&std::free)> owned(mapped, std::free);
    return size < 0 ? std::string(text) : std::string(reinterpret_cast<const char*>(mapped), static_cast<std::size_t>(size));
}

// As it stands, with the digits that stand for letters turned back, and without any.
std::array<std::string, 3> Spellings(std::string_view text) {
    constexpr std::string_view digits = "013456789", letters = "oieasgtbg";
    const std::string folded = Folded(text);
    std::string turned = folded, without;
    for (char& c : turned)
        if (const std::size_t digit = digits.find(c); digit != digits.npos)
            c = letters[digit];
    std::ranges::copy_if(folded, std::back_inserter(without), [](char c) { return c < '0' || c > '9'; });
    return {folded, turned, without};
}

// "BigShip" has two.
std::vector<std::string_view> Words(std::string_view name) {
    const auto isCapital = [](char c) { return c >= 'A' && c <= 'Z'; };
    std::vector<std::string_view> words = {name};
    for (std::size_t begin = 0, at = 1; at <= name.size(); ++at)
        if (at == name.size() || (isCapital(name[at]) && !isCapital(name[at - 1]))) {
            words.push_back(name.substr(begin, at - begin));
            begin = at;
        }
    return words;
}

// clang-format off
constexpr std::string_view badAnywhere[] = { // folded, so without the breve of й
    "fuck", "cunt", "bitch", "whore", "asshole", "arsehole", "bastard", "wanker", "pussy", "penis", "vagina", "dildo", "dickhead",
    "bigdick", "bigcock", "suckmy", "cocksuck", "blowjob", "handjob", "cumshot", "bullshit", "shithead", "dipshit", "rapist",
    "pedophil", "paedophil",
    "nigger", "nigga", "faggot", "tranny", "retard", "wetback", "hitler", "siegheil", "whitepower", "killyourself",
    "wichser", "arschloch", "hurensohn", "schlampe", "fotze", "putain", "connard", "pendejo", "mierda", "cabron", "maricon",
    "caralho", "stronzo", "vaffanculo", "kurwa", "pizda", "хуи", "пизда", "блять",
};
constexpr std::string_view badWords[] = { // harmless ones, such as "class", have them inside
    "shit", "slut", "twat", "wank", "cock", "dick", "prick", "anus", "anal", "cum", "tit", "boob", "ass", "arse", "sex", "porn",
    "rape", "nazi", "kkk", "pedo", "fag", "spic", "kike", "chink", "gook", "paki", "puta", "pute", "merde", "cazzo",
};
constexpr std::string_view harmless[] = {"scunthorpe", "therapist", "penistone", "snigger", "pussycat"};
// clang-format on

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

bool IsOffensive(std::string_view name) {
    for (std::string spelling : Spellings(name)) {
        for (const std::string_view word : harmless)
            if (const std::size_t at = spelling.find(word); at != spelling.npos)
                spelling.erase(at, word.size());
        if (std::ranges::any_of(badAnywhere, [&](std::string_view bad) { return spelling.find(bad) != spelling.npos; }))
            return true;
    }
    for (const std::string_view word : Words(name))
        for (const std::string& spelling : Spellings(word))
            if (std::ranges::any_of(badWords,
                                    [&](std::string_view bad) { return spelling == bad || spelling == std::string(bad) + 's'; }))
                return true;
    return false;
}

bool HasOneOf(std::string_view list, std::string_view name) {
    bool has = false;
    ForEachWord(list, [&, spellings = Spellings(name)](const std::string& word) {
        has |= std::ranges::any_of(spellings, [&](const std::string& each) { return each.find(Folded(word)) != each.npos; });
    });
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
