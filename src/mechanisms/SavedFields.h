#pragma once

#include "mechanisms/MasterManager.h"

#include <cstddef>
#include <optional>
#include <string_view>
#include <variant>

// A field of the save file: its name, its type, and where a record keeps it.
class SavedField {
public:
    template <class T>
    struct Place {
        std::optional<std::size_t> offset; // none for a field that the game only writes empty
    };
    using AnyPlace =
        std::variant<Place<bool>, Place<int>, Place<std::int64_t>, Place<float>, Place<double>, Place<BigDouble>, Place<DateTime>,
                     Place<std::string>, Place<std::vector<bool>>, Place<std::vector<int>>, Place<std::vector<std::string>>>;

    // Calls use with a typed pointer to the field in the record, which is null when no record keeps it.
    template <class Use>
    void In(SavedState& record, Use use) const {
        std::visit([&]<class T>(Place<T> place) { use(place.offset ? At<T>(record, *place.offset) : nullptr); }, place);
    }
    template <class Use>
    void In(const SavedState& record, Use use) const {
        In(const_cast<SavedState&>(record), [&]<class T>(T* value) { use(static_cast<const T*>(value)); });
    }

    // The value that a record keeps; the field must be of this type.
    template <class T>
    const T& Value(const SavedState& record) const {
        return *At<T>(const_cast<SavedState&>(record), *std::get<Place<T>>(place).offset);
    }

    bool IsKept() const {
        return std::visit([](auto place) { return place.offset.has_value(); }, place);
    }

    // In the pattern * stands for any text and ? for one letter.
    bool Fits(std::string_view pattern) const;

    std::string name;
    AnyPlace place;

private:
    template <class T>
    static T* At(SavedState& record, std::size_t offset) {
        return reinterpret_cast<T*>(reinterpret_cast<std::byte*>(&record) + offset);
    }
};

// All of them, in the order of the file.
const std::vector<SavedField>& SavedFields();

// nullptr when the file has no field of this name.
const SavedField* FindSavedField(std::string_view name);

// What stands for each automation, there and in all names: "MK1", "Tech1Hardware", "Ship1Crew"
std::vector<std::string> AutomationWords();
