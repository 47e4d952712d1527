#pragma once

#include "mechanisms/MasterManager.h"

#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

class UnreadableSave : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// The text of a save: one JSON object with a member for each saved field. An infinite number is written as the largest
// finite one and NaN as 0; the names of such fields are added to mended.
std::string ToJson(const SavedState& state, std::vector<std::string>* mended = nullptr);

// A missing member, or one of a wrong type, leaves its field at zero, false or empty; a number too large becomes the
// largest that the field can hold; unknown members are ignored. Throws UnreadableSave when the text is no JSON object.
MasterManager FromJson(std::string_view json);

// Brings what an earlier version of the game has saved into today's fields.
void Migrate(SavedState& save);
