#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

// The ids of a family with the word that stands for each in a name: {"1", 1}, {"2", 2}, ... or {"Gen", 1}, {"Tech", 2}, ...
class Ids {
public:
    struct Id {
        std::string word;
        int number;
    };

    static Ids Numbers(int first, int last);
    static Ids Words(const std::vector<std::string>& words); // numbered from 1

    void Add(std::string word, int number) { ids.push_back({std::move(word), number}); }

    const std::string& WordOf(int number) const; // which must be one of them

    auto begin() const { return ids.begin(); }
    auto end() const { return ids.end(); }

private:
    std::vector<Id> ids;
};

// "MK{}Cost" with 3 is "MK3Cost". Of two dimensions the first fills {1}, the second {2}, in whatever order they stand.
std::string FillPattern(std::string_view pattern, std::string_view word);
std::string FillPattern(std::string_view pattern, std::string_view word1, std::string_view word2);
