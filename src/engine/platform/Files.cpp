#include "engine/platform/Files.h"

#include <fcntl.h>
#include <pwd.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <cstdlib>
#include <system_error>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"

namespace Engine::Files {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view ByteOrderMark = "\xEF\xBB\xBF";
/// Endings of the siblings. The first is always the same, so that what a killed process left is used up by the next
/// write to the same file.
constexpr std::string_view NewEnding = ".~new";
constexpr std::string_view DamagedEnding = ".~damaged";

[[noreturn]] void Fail(const char* action, const fs::path& file, int reason = errno) {
    throw IoError(std::string("can't ") + action + " " + file.string() + ": " +
                  std::generic_category().message(reason));
}

class Descriptor {
public:
    Descriptor(const fs::path& file, int flags) : number(::open(file.c_str(), flags | O_CLOEXEC, 0666)) {}
    ~Descriptor() {
        if (number >= 0) ::close(number);
    }
    Descriptor(const Descriptor&) = delete;
    Descriptor& operator=(const Descriptor&) = delete;

    explicit operator bool() const { return number >= 0; }
    operator int() const { return number; }

private:
    int number;
};

void MakeFolder(const fs::path& folder) {
    std::error_code error;
    fs::create_directories(folder, error);
    if (error) Fail("make the folder", folder, error.value());
}

fs::path FolderOf(const fs::path& file) {
    return file.has_parent_path() ? file.parent_path() : fs::path(".");
}

fs::path WithEnding(const fs::path& file, std::string_view ending) {
    fs::path result = file;
    return result += ending;
}

void WriteAll(int descriptor, std::string_view content, const fs::path& file) {
    while (!content.empty()) {
        const ssize_t written = ::write(descriptor, content.data(), content.size());
        if (written < 0 && errno != EINTR) Fail("write", file);
        if (written > 0) content.remove_prefix(written);
    }
}

/// Whether the name still leads to the opened file.
bool IsAt(int descriptor, const fs::path& file) {
    struct stat opened, named;
    return ::fstat(descriptor, &opened) == 0 && ::stat(file.c_str(), &named) == 0 && opened.st_ino == named.st_ino &&
           opened.st_dev == named.st_dev;
}

/// Tries once; false when another process replaced the file while this one waited for its turn.
bool TryReplace(const fs::path& file, const fs::path& sibling, std::string_view content) {
    const Descriptor descriptor(sibling, O_WRONLY | O_CREAT);
    if (!descriptor) Fail("write", sibling);
    // The game may run twice, and both write through the same sibling. Where locks aren't to be had, go on without.
    while (::flock(descriptor, LOCK_EX) != 0 && errno == EINTR) {
    }
    if (!IsAt(descriptor, sibling)) return false;
    try {
        if (::ftruncate(descriptor, 0) != 0) Fail("write", sibling);
        WriteAll(descriptor, content, sibling);
        if (::fsync(descriptor) != 0) Fail("write", sibling);
        if (::rename(sibling.c_str(), file.c_str()) != 0) Fail("replace", file);
    } catch (...) {
        ::unlink(sibling.c_str());  // a full disk needs the room
        throw;
    }
    return true;
}

/// The rename itself is on the disk only once its folder is.
void SyncFolder(const fs::path& folder) {
    const Descriptor descriptor(folder, O_RDONLY | O_DIRECTORY);
    // Some file systems can't sync folders and say EINVAL.
    if (!descriptor || (::fsync(descriptor) != 0 && errno != EINVAL)) Fail("sync the folder", folder);
}

/// Where a user's files of one kind are kept: as the environment says, else in the home folder.
fs::path StandardFolder(const char* variable, const char* placeAtHome) {
    // A relative path there is to be ignored.
    if (const char* chosen = std::getenv(variable); chosen && *chosen == '/') return fs::path(chosen) / "vrumble";
    const char* home = std::getenv("HOME");
    if (!home || !*home) {
        const passwd* user = ::getpwuid(::getuid());
        home = user ? user->pw_dir : nullptr;
    }
    if (!home) throw IoError("there is no home folder to keep the game's files in");
    return fs::path(home) / placeAtHome / "vrumble";
}

struct Folders {
    fs::path data;
    fs::path settings;
    fs::path resources;
};

Folders& Chosen() {
    static FirstUse<Folders> folders;
    return folders;
}

}  // namespace

const fs::path& DataFolder() {
    if (Chosen().data.empty()) SetDataFolder(StandardFolder("XDG_DATA_HOME", ".local/share"));
    return Chosen().data;
}

const fs::path& SettingsFolder() {
    if (Chosen().settings.empty()) SetSettingsFolder(StandardFolder("XDG_CONFIG_HOME", ".config"));
    return Chosen().settings;
}

void SetDataFolder(fs::path folder) {
    if (!folder.empty()) MakeFolder(folder);
    Chosen().data = std::move(folder);
}

void SetSettingsFolder(fs::path folder) {
    if (!folder.empty()) MakeFolder(folder);
    Chosen().settings = std::move(folder);
}

const fs::path& ResourceFolder() {
    fs::path& folder = Chosen().resources;
    if (!folder.empty()) return folder;
    const fs::path program = fs::read_symlink("/proc/self/exe");
    for (fs::path place = program.parent_path(); place.has_relative_path(); place = place.parent_path())
        if (fs::is_directory(place / "resources")) return folder = place / "resources";
    throw IoError("there is no folder \"resources\" beside " + program.string() + " or further up");
}

std::optional<std::string> Read(const fs::path& file) {
    const Descriptor descriptor(file, O_RDONLY);
    if (!descriptor) {
        if (errno == ENOENT || errno == ENOTDIR) return std::nullopt;
        Fail("read", file);
    }
    struct stat status;
    if (::fstat(descriptor, &status) != 0) Fail("read", file);

    std::string content;
    std::size_t length = 0;
    while (true) {
        // The buffer has one byte more than the file had: the end shows without growing the text.
        if (length == content.size()) content.resize(std::max<std::size_t>(length * 2, status.st_size + 1));
        const ssize_t count = ::read(descriptor, content.data() + length, content.size() - length);
        if (count < 0 && errno != EINTR) Fail("read", file);
        if (count == 0) break;
        if (count > 0) length += count;
    }
    content.resize(length);
    if (content.starts_with(ByteOrderMark)) content.erase(0, ByteOrderMark.size());
    return content;
}

void Prepare(const fs::path& file) {
    if (const Descriptor descriptor(file, O_RDONLY); descriptor) ::posix_fadvise(descriptor, 0, 0, POSIX_FADV_WILLNEED);
}

void Write(const fs::path& file, std::string_view content) {
    const fs::path folder = FolderOf(file);
    MakeFolder(folder);
    const fs::path sibling = WithEnding(file, NewEnding);
    while (!TryReplace(file, sibling, content)) {
    }
    SyncFolder(folder);
}

void Append(const fs::path& file, std::string_view content) {
    MakeFolder(FolderOf(file));
    const Descriptor descriptor(file, O_WRONLY | O_CREAT | O_APPEND);
    if (!descriptor) Fail("write", file);
    WriteAll(descriptor, content, file);
}

fs::path SetAside(const fs::path& file) {
    fs::path target = WithEnding(file, DamagedEnding);
    for (int number = 2; fs::exists(fs::symlink_status(target)); ++number)
        target = WithEnding(file, std::string(DamagedEnding) + std::to_string(number));
    if (::rename(file.c_str(), target.c_str()) != 0) Fail("set aside", file);
    return target;
}

bool IsListed(const fs::path& file) {
    const std::string name = file.filename().string();
    const std::size_t damaged = name.rfind(DamagedEnding);
    const bool isDamaged = damaged != std::string::npos &&
                           name.find_first_not_of("0123456789", damaged + DamagedEnding.size()) == std::string::npos;
    return !name.ends_with(NewEnding) && !isDamaged;
}

}  // namespace Engine::Files
