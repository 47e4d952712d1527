/*
 * Builds the table of saved fields from the same list that declares the members of SavedState:
 * here the macros note a name and an offset instead. The table is made on first use and stays for
 * the whole run, and the index by name points into it. Fields come in the order of the list, with
 * numbered families spelled out.
 */
#include "mechanisms/SavedFields.h"

#include "base/Names.h"

#include <algorithm>
#include <unordered_map>

namespace {

// Walks the list along a blank record and notes each field's name and place.
class Lister : SavedState {
public:
    std::vector<SavedField> fields;

    Lister() : SavedState() {
        // These words must be there before the list is walked, because Fill looks them up and
        // throws for a slot that it doesn't find.
        ListLoopModifiers();
        words["automation"] = AutomationWords();
        // clang-format off
#define FIELDS(type, ...) Singles(#__VA_ARGS__, __VA_ARGS__);
#define FAMILY(type, member, name, ...) Family(name, member, 1, member.size);
// Such a member is declared in the record but adds no field by itself; PART lists a range of it
// under a name.
#define MEMBER(...)
#define PART(member, first, last, name) Family(name, member, first, last);
// Opens a loop that END_TURNS closes. Families between the two add one number a turn, so A and B
// come as A1, B1, A2, B2 and not as A1, A2, B1, B2.
#define BY_TURNS(first, last) for (turn = first; turn <= last; ++turn) {
#define END_TURNS } turn = 0;
#define BLANK(type, ...) Blanks<type>(#__VA_ARGS__);
#define WORDS(slot, ...) words[#slot] = {__VA_ARGS__};
#include "mechanisms/SavedFields.inc"
        // clang-format on
    }

private:
    // Gives "0", "0v2", "0v3", "1", "1v2" and so on, the same order in which LMPosition counts: 1
    // for modifier 0, 4 for modifier 1.
    void ListLoopModifiers() {
        auto& modifiers = words["modifier"];
        for (int id = 0; id <= 270; ++id) {
            modifiers.push_back(std::to_string(id));
            for (const LMVariant& other : LMVariants)
                if (other.id == id)
                    modifiers.push_back(std::to_string(id) + 'v' + std::to_string(other.variant));
        }
    }

    // The names come as the text of the list: "Quorbs, Shards".
    template <class... T>
    void Singles(std::string_view names, T&... members) {
        (Add(TakeName(names), members), ...);
    }

    template <class T>
    void Blanks(std::string_view names) {
        // Without an offset the field has a name and a type but no place in the record.
        while (!names.empty())
            fields.push_back({TakeName(names), SavedField::Place<T>{}});
    }

    // Cuts the first name off the view, so repeated calls go through the list from left to right,
    // in step with the members.
    static std::string TakeName(std::string_view& names) {
        const std::size_t end = std::min(names.find(','), names.size());
        const std::string name(names.substr(0, end));
        // Skips the comma and the one space behind it; after the last name nothing is left.
        names.remove_prefix(std::min(end + 2, names.size()));
        return name;
    }

    template <class T, int Size>
    void Family(const std::string& name, Numbered<T, Size>& family, int first, int last) {
        for (int number = first; number <= last; ++number)
            if (turn == 0 || turn == number)
                Add(Fill(name, number), family[number]);
    }

    // Takes over when the member of a family is a family itself. Each level fills the first gap
    // that is left: "A{}B{}" becomes "A2B{}" and then "A2B3".
    template <class T, int Size>
    void Add(const std::string& name, Numbered<T, Size>& family) {
        for (int number = 1; number <= Size; ++number)
            Add(Fill(name, number), family[number]);
    }

    template <class T>
    void Add(const std::string& name, T& member) {
        // Measured from the SavedState part and not from the Lister, since SavedField adds the
        // offset to the address of a SavedState.
        const auto* start = reinterpret_cast<std::byte*>(static_cast<SavedState*>(this));
        const auto offset = reinterpret_cast<std::byte*>(&member) - start;
        fields.push_back({name, SavedField::Place<T>{static_cast<std::size_t>(offset)}});
    }

    // Fills the first gap of the name: {} with the number, {planet} with the planet of this number.
    std::string Fill(std::string name, int number) const {
        const std::size_t open = name.find('{'), close = name.find('}');
        const std::string slot = name.substr(open + 1, close - open - 1);
        // Numbers start at 1 and words at 0: number 9 of {automation} takes word 8,
        // "Tech1Hardware".
        const auto index = static_cast<std::size_t>(number - 1);
        return name.replace(open, close - open + 1, slot.empty() ? std::to_string(number) : words.at(slot).at(index));
    }

    std::unordered_map<std::string, std::vector<std::string>> words;
    int turn = 0; // the only number that families add now; 0 is all
};

bool FitsText(std::string_view pattern, std::string_view text) {
    // The star first stands for nothing; if the rest doesn't fit, it swallows one letter and tries
    // again. "MK*" fits "MK1" and also "MK".
    if (pattern.starts_with('*'))
        return FitsText(pattern.substr(1), text) || (!text.empty() && FitsText(pattern, text.substr(1)));
    if (pattern.empty() || text.empty())
        return pattern.empty() && text.empty();
    return (pattern[0] == '?' || pattern[0] == text[0]) && FitsText(pattern.substr(1), text.substr(1));
}

}

bool SavedField::Fits(std::string_view pattern) const {
    return FitsText(pattern, name);
}

// The order must follow the numbers of the automations: 1 to 8 are marks, 9 to 16 hardware, 17 to
// 24 software, 25 to 32 crews and 33 to 35 the laboratory.
std::vector<std::string> AutomationWords() {
    std::vector<std::string> words;
    const auto add = [&](const char* pattern, int count) {
        for (const auto& [number, id] : Ids::Numbers(1, count))
            words.push_back(FillPattern(pattern, number));
    };
    add("MK{}", markCount);
    add("Tech{}Hardware", markCount);
    add("Tech{}Software", markCount);
    add("Ship{}Crew", shipCount);
    words.insert(words.end(), {"BioScientist", "Equipment", "QuantumTech"});
    return words;
}

const std::vector<SavedField>& SavedFields() {
    static const std::vector<SavedField> fields = Lister().fields;
    return fields;
}

// The keys are views of the names in the table, which therefore must not change or move. If a name
// came twice, the first field would be found.
const SavedField* FindSavedField(std::string_view name) {
    static const auto byName = [] {
        std::unordered_map<std::string_view, const SavedField*> all;
        for (const SavedField& field : SavedFields())
            all.emplace(field.name, &field);
        return all;
    }();
    const auto found = byName.find(name);
    return found == byName.end() ? nullptr : found->second;
}
