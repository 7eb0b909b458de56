#include "server/Archive.h"

#include <sys/stat.h>

#include <algorithm>
#include <charconv>
#include <ctime>
#include <limits>
#include <mutex>
#include <utility>

#include "engine/platform/Files.h"

namespace Server {
namespace {

namespace fs = std::filesystem;

/// What others name must not lead out of the folder.
std::string PlainName(std::string name) {
    for (char& character : name)
        if (!std::isalnum(static_cast<unsigned char>(character)) && character != '.' && character != '-')
            character = '_';
    return name.substr(0, 100);
}

/// When the file was written or moved here, as the game counts it: seconds since 1970 on the clock of this place.
std::int64_t LocalChangeTime(const fs::path& file) {
    struct stat about {};
    std::tm local{};
    if (stat(file.c_str(), &about) != 0) return 0;
    const std::time_t changed = std::max(about.st_mtime, about.st_ctime);
    return localtime_r(&changed, &local) ? changed + local.tm_gmtoff : 0;
}

}  // namespace

std::optional<std::string> Archive::FindConfig(std::int64_t branch, std::int64_t lastUpdate) const {
    const std::string prefix = "config_bundle_branch" + std::to_string(branch) + "_";
    // Bundles that were copied together have changed at the same time; then the one that was exported last counts.
    std::pair newest(lastUpdate, std::numeric_limits<std::int64_t>::max());
    fs::path found;
    std::error_code noFolder;
    for (const fs::directory_entry& entry : fs::directory_iterator(folder / "configs", noFolder)) {
        const std::string name = entry.path().filename();
        if (!name.starts_with(prefix)) continue;
        std::int64_t exported = 0;
        const char* end = name.data() + name.size();
        if (std::from_chars(name.data() + prefix.size(), end, exported).ptr != end) continue;
        // The name is up to ten seconds too old, and doesn't change when somebody edits the bundle.
        const std::pair time(std::max(exported, LocalChangeTime(entry.path())), exported);
        if (time <= newest) continue;
        newest = time;
        found = entry.path();
    }
    return found.empty() ? std::nullopt : Engine::Files::Read(found);
}

void Archive::KeepLogs(const std::string& sender, const std::string& content) const {
    static std::mutex naming;
    const std::scoped_lock lock(naming);
    const std::string name = PlainName(sender) + "_" + std::to_string(std::time(nullptr));
    fs::path file = folder / "logs" / (name + ".zip");
    for (int number = 2; fs::exists(file); ++number)
        file.replace_filename(name + "_" + std::to_string(number) + ".zip");
    Engine::Files::Write(file, content);
}

}  // namespace Server
