#include "core/storage/DataFolderClaim.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>
#include <cerrno>
#include <filesystem>
#include <system_error>

#include "core/Vrumble.h"
#include "engine/base/Error.h"
#include "engine/platform/Files.h"

namespace Vrumble {

namespace {

/// Logs and pictures may be unreadable without harm. A folder counts when it is named like a state file.
bool IsStateFile(const std::filesystem::directory_entry& entry) {
    const std::filesystem::path ending = entry.path().extension();
    if (ending == ".json" || ending == ".cache" || ending == ".saves") return true;
    std::error_code unknown;
    return ending.empty() && !entry.is_directory(unknown);
}

}  // namespace

DataFolderClaim::DataFolderClaim() {
    const std::filesystem::path& folder = Files::DataFolder();
    descriptor = ::open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (descriptor < 0) throw IoError("can't read " + folder.string() + ": " + std::generic_category().message(errno));
    try {
        // Where the file system has no locks, the game goes on without.
        if (::flock(descriptor, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK)
            throw IoError("can't use " + folder.string() + ": the game is running already");
        for (const std::filesystem::directory_entry& entry : std::filesystem::directory_iterator(folder))
            if (IsStateFile(entry)) Files::Read(entry.path());
    } catch (...) {
        ::close(descriptor);
        throw;
    }
}

DataFolderClaim::~DataFolderClaim() {
    ::close(descriptor);
}

}  // namespace Vrumble
