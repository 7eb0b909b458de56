#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "app/online/ConfigBundle.h"
#include "app/online/IConfigSettings.h"
#include "core/storage/Parsers.h"
#include "engine/base/Error.h"
#include "engine/events/Stream.h"

namespace Vrumble {

/// Changes settings after release. The server has a bundle of values for each branch of the game; the last one that
/// came is kept in "RemoteConfig/config.bundle".
class RemoteConfig {
public:
    /// Asks the server whether there is a newer bundle, then lets all settings take their values. Sends the bundle that
    /// is there in the end, however the request went.
    static Stream<ConfigBundle> ObservableInitialize() { return ObservableInitialize(1); }
    static Stream<ConfigBundle> ObservableInitialize(int branch);

    /// The kept bundle. Read from the file once: what comes later serves the next start.
    static const ConfigBundle& Bundle();
    /// Reads it again, for who can't wait.
    static void RefreshBundle();
    /// The one last asked for.
    static int CurrentBranch();
    /// When the branch's bundle came: local time, in seconds since 1970. "1" for never.
    static std::string GetLastUpdate(int branch);
    static void SetLastUpdate(const std::string& value, int branch);
    static bool HasSettingsForKey(const std::string& key, std::string& json) {
        return Bundle().HasSettings(key + ".json", json);
    }

    /// False, and `data` as it was, unless the bundle has a readable entry for the key.
    template <class T>
    static bool TryGetFromBundle(const std::string& key, T& data) {
        std::string json;
        if (!HasSettingsForKey(key, json)) return false;
        try {
            data = Parsers::JsonPlain<T>(json);
            return true;
        } catch (const DataError&) {
            return false;
        }
    }

    /// Settings that want to hear of the bundle say so here, when the program starts; they are asked for only then.
    static void Register(std::function<IConfigSettings&()> settings);

    /// The newest export of the branch, if there is one.
    static bool HasPrevConfig(int branch, std::filesystem::path& path);
    /// Writes a bundle that the server can be given. Two exports within ten seconds go into one file.
    static std::filesystem::path PackToBundle(const ConfigContainers& containers, int branch = 0);
    static std::filesystem::path PackToBundle_Release(IConfigSettings& settings) {
        return PackToBundle(settings.GetPackableContainers(), 0);
    }
    static std::filesystem::path PackToBundle_Dev(IConfigSettings& settings) {
        return PackToBundle(settings.GetPackableContainers(), 1);
    }

    /// Writes into the console what an archive holds.
    static void LogZipInfo(const std::filesystem::path& path);
    /// Writes into the console what the archive of the logs holds.
    static void LogZipInfo();
};

}  // namespace Vrumble
