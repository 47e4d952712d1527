#pragma once

#include "platform/Files.h"

#include <filesystem>

// The data folder on the disk.
class DataFolder : public Files {
public:
    explicit DataFolder(const std::filesystem::path& folder); // is created when missing

    std::optional<std::string> Read(const std::string& name) override;
    void Write(const std::string& name, std::string_view text) override;
    bool Exists(const std::string& name) override;
    void Remove(const std::string& name) override;
    void Rename(const std::string& name, const std::string& newName) override;

private:
    std::string folder;
};
