#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <vector>

#include "app/online/ConfigBundle.h"
#include "app/online/ConfigBundleWebSaver.h"
#include "app/online/IConfigSettings.h"
#include "app/online/KeyObjectFactory.h"
#include "core/storage/SaveLoader.h"
#include "engine/events/Stream.h"
#include "engine/time/DateTime.h"

namespace Vrumble {

/// Changes settings after release. The server has a bundle of values for each branch of the game; the last one that
/// came is kept in "RemoteConfig/config.bundle".
class RemoteConfig {
public:
    // ---- Asking the server

    /// Asks whether there is a newer bundle, then lets all settings take their values. Sends the bundle that is there
    /// in the end, however the request went.
    static Stream<ConfigBundle> ObservableInitialize() { return ObservableInitialize(1, GetLastUpdate(1)); }
    static Stream<ConfigBundle> ObservableInitialize(int branch, std::string lastUpdate);
    /// Keeps the answer if it is a bundle that all settings accept.
    static ConfigBundleWebSaver OnServerConfigResponded(int branch, const HttpRequest& request);
    /// Notes the time of a success, unless its bundle was refused: that one has to be asked for again.
    static void SaveResponseInfo(int branch, const HttpRequest& request, bool isRefused = false);

    /// The branch that was asked for last.
    static int CurrentBranch();
    static void SetCurrentBranch(int branch);
    /// When the branch's bundle came: local time, in seconds since 1970. "1" for never.
    static std::string GetLastUpdate(int branch);
    static void SetLastUpdate(const std::string& value, int branch);

    /// Settings that want to hear of the bundle say so here, when the program starts. They are loaded only once an
    /// answer is there.
    static void Register(std::function<IConfigSettings&()> settings);
    static std::vector<IConfigSettings*> GetRegisteredSettings();

    // ---- Reading values

    /// The kept bundle. Read from the file once: what comes later serves the next start.
    static const ConfigBundle& Bundle();
    /// Reads it again, for who can't wait.
    static void RefreshBundle();
    static bool HasSettingsForKey(const std::string& key, std::string& json) {
        return Bundle().HasSettings(ConfigBundle::EntryNameOf(key), json);
    }
    /// The `KeyObjectFactory` of the kept bundle.
    static bool GetFromBundle(const std::string& key, const TypeInfo& type, void* object) {
        return Bundle().Read(key, type, object);
    }
    /// False, and `data` as it was, unless the bundle has a readable entry for the key.
    template <class T>
    static bool TryGetFromBundle(const std::string& key, T& data) {
        return TryGetByKey(&GetFromBundle, key, data);
    }

    // ---- The form of the entries

    template <class T>
    static Parser<T> GetParser() {
        return &Parsers::JsonPlain<T>;
    }
    template <class T>
    static Serializer<T> GetSerializer() {
        return &Serializers::JsonPlain<T>;
    }

    // ---- Exporting

    /// Writes a bundle that the server can be given. Two exports within ten seconds go into one file.
    static std::filesystem::path PackToBundle(const ConfigContainers& containers, int branch = 0);
    static std::filesystem::path PackToBundle_Release(IConfigSettings& settings) {
        return PackToBundle(settings.GetPackableContainers(), 0);
    }
    static std::filesystem::path PackToBundle_Dev(IConfigSettings& settings) {
        return PackToBundle(settings.GetPackableContainers(), 1);
    }
    /// The newest export of the branch, if there is one.
    static bool HasPrevConfig(int branch, std::filesystem::path& path);

    /// Writes into the console what an archive holds.
    static void LogZipInfo(const std::filesystem::path& path);
    /// Writes into the console what the archive of the logs holds.
    static void LogZipInfo();

    // ---- Files

    static std::filesystem::path GetConfigBundleFolder();
    static std::filesystem::path GetLocalConfigPath() { return GetConfigBundleFolder() / "config.bundle"; }
    static void EnsureFolderExistance(const std::filesystem::path& path) { std::filesystem::create_directories(path); }

    static std::string GetConfigNamePrefix_Export() { return "config_bundle_branch"; }
    static std::string GetConfigNamePrefix_Export(int branch) {
        return GetConfigNamePrefix_Export() + std::to_string(branch);
    }
    static std::string GetBundleExportFileName(int branch, DateTime date);
    /// Where an export at this moment would go.
    static std::filesystem::path GetConfigBundleExportPath(int branch);
    static std::string GetPath_CachedPrevConfig(int branch) { return "prev_config" + std::to_string(branch); }
};

}  // namespace Vrumble
