#include "platform/DataFolder.h"

#include <cerrno>
#include <cstdio>
#include <fcntl.h>
#include <memory>
#include <sys/file.h>
#include <sys/stat.h>
#include <system_error>
#include <unistd.h>

namespace {

void Check(bool good, const std::string& path) {
    if (!good)
        throw std::system_error(errno, std::generic_category(), path);
}

struct Closer {
    void operator()(std::FILE* file) const { std::fclose(file); }
};
using File = std::unique_ptr<std::FILE, Closer>;

// Nobody else may read what the player has, not even before it is written.
void WriteToDisk(const std::string& path, std::string_view text) {
    unlink(path.c_str());
    const int handle = open(path.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, S_IRUSR | S_IWUSR);
    const File file(handle >= 0 ? fdopen(handle, "wb") : nullptr);
    Check(file != nullptr, path);
    Check(std::fwrite(text.data(), 1, text.size(), file.get()) == text.size(), path);
    Check(std::fflush(file.get()) == 0 && fsync(fileno(file.get())) == 0, path);
}

}

DataFolder::DataFolder(const std::filesystem::path& folder) : folder(folder.string()) {
    std::error_code ignored; // the game runs without it, and the first write tells
    std::filesystem::create_directories(folder, ignored);
    handle = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
}

DataFolder::~DataFolder() {
    if (handle >= 0)
        close(handle);
}

// A folder that can't be locked at all still gives a game.
bool DataFolder::Claim() {
    return flock(handle, LOCK_EX | LOCK_NB) == 0 || errno != EWOULDBLOCK;
}

std::optional<std::string> DataFolder::Read(const std::string& name) {
    const File file(std::fopen((folder + name).c_str(), "rb"));
    if (!file && (errno == ENOENT || errno == ENOTDIR))
        return {};
    Check(file != nullptr, folder + name);

    std::string text;
    char block[65536];
    while (const std::size_t size = std::fread(block, 1, sizeof block, file.get()))
        text.append(block, size);
    Check(!std::ferror(file.get()), folder + name);
    return text;
}

void DataFolder::Write(const std::string& name, std::string_view text) {
    const std::string path = folder + name, temporary = path + ".new";
    try {
        WriteToDisk(temporary, text);
        std::filesystem::rename(temporary, path);
    } catch (...) {
        std::error_code ignored;
        std::filesystem::remove(temporary, ignored);
        throw;
    }
}

bool DataFolder::Exists(const std::string& name) {
    return std::filesystem::exists(folder + name);
}

void DataFolder::Remove(const std::string& name) {
    std::filesystem::remove(folder + name);
}

void DataFolder::Rename(const std::string& name, const std::string& newName) {
    std::filesystem::rename(folder + name, folder + newName);
}
