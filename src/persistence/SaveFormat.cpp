#include "persistence/SaveFormat.h"

#include "mechanisms/SavedFields.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <concepts>
#include <ctime>
#include <limits>
#include <nlohmann/json.hpp>
#include <utility>

namespace {

class Writer {
public:
    std::string json;
    bool mended = false;

    void Write(bool value) { json += value ? "true" : "false"; }
    void Write(std::integral auto value) { WriteDigits(value); }
    template <std::floating_point Real>
    void Write(Real value) {
        mended |= !std::isfinite(value);
        const Real largest = std::numeric_limits<Real>::max();
        WriteDigits(std::isnan(value) ? 0 : std::clamp(value, -largest, largest));
    }
    void Write(BigDouble value) {
        const BigDouble::Parts parts = value.ToParts();
        json += R"({"mantissa":)";
        Write(parts.mantissa);
        json += R"(,"exponent":)";
        Write(parts.exponent);
        json += '}';
    }
    void Write(DateTime value) { Write(value.steps); }
    void Write(const std::string& value) {
        // Texts from outside can hold bytes that are no UTF-8, which would spoil the whole save.
        json += nlohmann::json(value).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
    }
    template <class T>
    void Write(const std::vector<T>& list) {
        const char* separator = "";
        json += '[';
        for (const auto& item : list) {
            json += std::exchange(separator, ",");
            Write(item);
        }
        json += ']';
    }

private:
    void WriteDigits(auto value) {
        char digits[64];
        json.append(digits, std::to_chars(digits, std::end(digits), value).ptr);
    }
};

struct Number {
    long double value;
    std::string_view text; // empty for a whole number

    template <class T>
    T As() const {
        // Read from the text, since rounding twice can miss the value that was written.
        if constexpr (std::floating_point<T>)
            if (T exact; std::from_chars(text.data(), text.data() + text.size(), exact).ec == std::errc())
                return exact;
        const T lowest = std::numeric_limits<T>::lowest(), largest = std::numeric_limits<T>::max();
        return value <= lowest ? lowest : value >= largest ? largest : static_cast<T>(value);
    }
};

// Bits 62 and 63 hold the kind of a date: 0 none, 1 universal time, 2 a local time that is stored as universal time.
DateTime FromFile(std::int64_t date) {
    constexpr std::int64_t stepsBits = (std::int64_t{1} << 62) - 1, start1970 = 719'162;
    DateTime moment{date & stepsBits};
    if (date < 0 && moment.steps > 0) {
        const std::time_t seconds = moment.steps / DateTime::second - start1970 * 24 * 60 * 60;
        std::tm local{};
        localtime_r(&seconds, &local);
        moment.steps = std::max<std::int64_t>(0, moment.steps + local.tm_gmtoff * DateTime::second);
    }
    return moment;
}

// Puts the members of a JSON object into a record while they are parsed.
class Reader : public nlohmann::json_sax<nlohmann::json> {
public:
    MasterManager record;
    std::string error = "the save is no JSON object";

    bool null() override { return Take(nullptr); }
    bool boolean(bool value) override { return Take(value); }
    bool number_integer(std::int64_t value) override { return TakeNumber({static_cast<long double>(value), {}}); }
    bool number_unsigned(std::uint64_t value) override { return TakeNumber({static_cast<long double>(value), {}}); }
    bool number_float(double value, const std::string& text) override {
        // The parser has put the locale's decimal point into the text.
        std::string plain = text;
        if (const std::size_t point = plain.find_first_not_of("-+0123456789eE"); point != std::string::npos)
            plain[point] = '.';
        return TakeNumber({value, plain});
    }
    bool string(std::string& value) override { return Take(value); }
    bool binary(nlohmann::json::binary_t&) override { return false; }

    bool key(std::string& name) override {
        if (open == "{")
            field = FindSavedField(name);
        else
            part = name;
        return true;
    }

    bool start_object(std::size_t) override {
        open += '{';
        bigDouble = {};
        return true;
    }
    bool end_object() override {
        open.pop_back();
        return open != "{" || Take(BigDouble::FromParts(bigDouble.mantissa, bigDouble.exponent));
    }
    bool start_array(std::size_t) override {
        open += '[';
        return open != "[";
    }
    bool end_array() override {
        open.pop_back();
        return true;
    }

    bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception& reason) override {
        error = reason.what();
        return false;
    }

private:
    bool TakeNumber(const Number& value) {
        if (open != "{{")
            return Take(value);
        if (part == "mantissa")
            bigDouble.mantissa = value.As<long double>();
        else if (part == "exponent")
            bigDouble.exponent = value.As<std::int64_t>();
        return true;
    }

    template <class Value>
    bool Take(const Value& value) {
        if (field)
            field->In(record, [&](auto* target) {
                if (target)
                    Put(*target, value);
            });
        return !open.empty();
    }

    template <class T, class Value>
    void Put(T& target, const Value& value) const {
        if (open == "{")
            Convert(target, value);
    }
    template <class T, class Value>
    void Put(std::vector<T>& list, const Value& value) const {
        if (open != "{[")
            return;
        T item{};
        Convert(item, value);
        list.push_back(item);
    }

    template <class T, class Value>
    static void Convert(T& target, const Value& value) {
        if constexpr (std::same_as<T, Value>)
            target = value;
        else if constexpr (std::same_as<T, DateTime> && std::same_as<Value, Number>)
            target = FromFile(value.template As<std::int64_t>());
        else if constexpr (std::is_arithmetic_v<T> && !std::same_as<T, bool> && std::same_as<Value, Number>)
            target = value.template As<T>();
    }

    std::string open; // the brackets around the value: "{" of a plain member, "{[" in a list, "{{" in a BigDouble
    const SavedField* field = nullptr;
    std::string part;
    BigDouble::Parts bigDouble{};
};

}

std::string ToJson(const SavedState& state, std::vector<std::string>* mended) {
    Writer writer;
    writer.json.reserve(100'000);
    for (const SavedField& field : SavedFields()) {
        writer.json += writer.json.empty() ? "{\"" : ",\"";
        writer.json += field.name;
        writer.json += "\":";
        field.In(state, [&]<class T>(const T* value) { writer.Write(value ? *value : T{}); });
        if (std::exchange(writer.mended, false) && mended)
            mended->push_back(field.name);
    }
    return writer.json + '}';
}

MasterManager FromJson(std::string_view json) {
    Reader reader;
    if (!nlohmann::json::sax_parse(json, &reader))
        throw UnreadableSave(reader.error);
    return reader.record;
}

void Migrate(SavedState& save) {
    if (!save.GeneratorLevelCheckDone) {
        save.QuorbGeneratorsMKLevel = save.QuorbGeneratorsMKManual;
        save.GeneratorLevelCheckDone = true;
    }
    if (save.OldOperations[ThisLoop] >= 1) {
        save.NewSMOperationsCompleted = std::exchange(save.SMOperationsCompleted, 0);
        std::ranges::copy(std::exchange(save.OldOperations, {}), save.Operations.begin());
    }
    if (save.SMOpsFromMining >= 1) {
        save.NewSMOpsFromMining = std::exchange(save.SMOpsFromMining, 0);
        save.NewSMOpsFromAOTCThisRun = std::exchange(save.SMOpsFromAOTCThisRun, 0);
        save.NewSMOpsFromRetentionThisRun = std::exchange(save.SMOpsFromRetentionThisRun, 0);
    }
    if (save.MasteryLevel >= 1)
        save.MasteryLevelNew = static_cast<double>(std::exchange(save.MasteryLevel, 0));
    if (save.OldMaterial[1] > 0)
        std::copy(save.OldMaterial.begin(), save.OldMaterial.end(), save.Material.begin());
    save.OldMaterial = {};
}
