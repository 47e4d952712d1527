#include "base/Names.h"

#include <algorithm>

Ids Ids::Numbers(int first, int last) {
    Ids result;
    for (int number = first; number <= last; ++number)
        result.ids.push_back({std::to_string(number), number});
    return result;
}

Ids Ids::Words(const std::vector<std::string>& words) {
    Ids result;
    for (const std::string& word : words)
        result.ids.push_back({word, static_cast<int>(result.ids.size()) + 1});
    return result;
}

const std::string& Ids::WordOf(int number) const {
    return std::ranges::find(ids, number, &Id::number)->word;
}

namespace {

std::string Replace(std::string_view pattern, std::string_view slot, std::string_view word) {
    const std::size_t at = pattern.find(slot);
    if (at == std::string_view::npos)
        return std::string(pattern);
    std::string name(pattern.substr(0, at));
    name += word;
    name += pattern.substr(at + slot.size());
    return name;
}

}

std::string FillPattern(std::string_view pattern, std::string_view word) {
    return Replace(pattern, "{}", word);
}

std::string FillPattern(std::string_view pattern, std::string_view word1, std::string_view word2) {
    return Replace(Replace(pattern, "{1}", word1), "{2}", word2);
}
