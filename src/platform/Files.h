#pragma once

#include <optional>
#include <string>
#include <string_view>

// The files of the game's data folder, by name: "/DATA.text". What fails throws std::system_error with the reason.
class Files {
public:
    virtual ~Files() = default;

    virtual std::optional<std::string> Read(const std::string& name) = 0;   // nothing when there is no such file
    virtual void Write(const std::string& name, std::string_view text) = 0; // when it fails, the old text stays
    virtual bool Exists(const std::string& name) = 0;
    virtual void Remove(const std::string& name) = 0;                             // does nothing when there is none
    virtual void Rename(const std::string& name, const std::string& newName) = 0; // replaces a file of the new name

    // As Read, but it fails only when three attempts have.
    std::optional<std::string> ReadPatiently(const std::string& name);
};
