#pragma once

#include <string>
#include <string_view>

// What a player may be called. Lengths are those of phones' keyboards: a character beyond the first 65,536 counts twice.

std::string Trimmed(std::string_view text);
int Length(std::string_view text);

// Whether a text has anything but letters, digits and white space, of any language.
bool HasSpecialChars(std::string_view text);

// Whether a name has one of the words that nobody should read on a board, however it is spelled.
bool IsOffensive(std::string_view name);

// Whether a name has one of the parts in an owner's list, in any letter case.
bool HasOneOf(std::string_view list, std::string_view name);

// A text that somebody else has written, for one line: without what is no character to see, and not longer than this.
std::string FromOthers(std::string_view text, int longest);
