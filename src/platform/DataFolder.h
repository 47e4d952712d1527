#pragma once

#include "platform/Files.h"

#include <filesystem>

// The data folder on the disk.
class DataFolder : public Files {
public:
    explicit DataFolder(const std::filesystem::path& folder); // is created when missing
    DataFolder(const DataFolder&) = delete;
    DataFolder& operator=(const DataFolder&) = delete;
    ~DataFolder() override;

    // False when another copy of the game has claimed the folder. The claim ends with this object or with the process.
    bool Claim();

    std::optional<std::string> Read(const std::string& name) override;
    void Write(const std::string& name, std::string_view text) override;
    bool Exists(const std::string& name) override;
    void Remove(const std::string& name) override;
    void Rename(const std::string& name, const std::string& newName) override;

private:
    std::string folder;
    int handle; // of the folder itself: a lock on it needs no file, and no right to write
};
