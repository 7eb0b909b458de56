/*
 * Asks the server for a bundle of settings, stores it in one local file, and lets the registered
 * settings take their values; it also packs settings into bundles for export. An answer goes
 * through `OnServerConfigResponded`, where the saver gets `LetSettingsValidate` as its check, and
 * the time noted for the branch goes along with a later question. Two bundles are in play: the
 * saver's goes to the subscriber, while settings read from `KeptBundle`, which is loaded once and
 * replaced only by `RefreshBundle`.
 */
#include "app/online/RemoteConfig.h"

#include <algorithm>
#include <utility>

#include "app/online/ConfigBundleSettings.h"
#include "app/online/Networker.h"
#include "core/formats/FormatHelper.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/Zip.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "engine/scene/Object.h"

namespace Vrumble {
namespace {

namespace fs = std::filesystem;

constexpr const char* BranchKey = "config_branch";
/// What stands for a branch that was never downloaded.
constexpr const char* Never = "1";

std::string LastUpdateKey(int branch) {
    return "remote_config_last_update" + std::to_string(branch);
}

/// Each branch is asked for anew after another one has taken the file.
void SelectBranch(int branch) {
    const int previous = RemoteConfig::CurrentBranch();
    if (previous == branch) return;
    // After a change from 1 to 2, branch 1 goes back to "1"; the time noted for 2 stays as it is.
    RemoteConfig::SetLastUpdate(Never, previous);
    RemoteConfig::SetCurrentBranch(branch);
}

ConfigBundle& KeptBundle() {
    static FirstUse<ConfigBundle> bundle;
    return bundle.Get([](ConfigBundle& made) { made = ConfigBundle::FromFile(RemoteConfig::GetLocalConfigPath()); });
}

std::vector<std::function<IConfigSettings&()>>& ConfigSettingsGetters() {
    // Made on the first call, so registrations from static initialisers of other files work in
    // whatever order those run.
    static FirstUse<std::vector<std::function<IConfigSettings&()>>> getters;
    return getters;
}

void LetSettingsValidate(const ConfigBundle& bundle) {
    // Reads from the bundle on trial, not from the kept one. An error ends the loop, so later
    // settings aren't asked. The factory points to `bundle` and must not be kept beyond the call.
    for (const IConfigSettings* settings : RemoteConfig::GetRegisteredSettings())
        settings->Validate(std::bind_front(&ConfigBundle::Read, &bundle));
}

void ActualizeSettings(IConfigSettings& settings) {
    const ConfigActualizeResult result = settings.Actualize(&RemoteConfig::GetFromBundle);
    const auto* asset = dynamic_cast<const Object*>(&settings);
    Console::Log(Format("{0} actualized with result {1}", asset ? asset->Name() : "settings", result.message));
}

}  // namespace

// ---- Asking the server

Stream<ConfigBundle> RemoteConfig::ObservableInitialize(int branch, std::string lastUpdate) {
    return Stream<ConfigBundle>([branch, lastUpdate = std::move(lastUpdate)](const Observer<ConfigBundle>& observer) {
        SelectBranch(branch);
        Console::Log(Format("getting config from {0} branch", branch));
        const UrlBuilder address = Networker::CreateActualBuilder(
            "getremoteconfig", {{"branch", std::to_string(branch)}, {"lastupdate", lastUpdate}});
        return Networker::BaseGetRequest(address.ToUrl())
            .Map([branch](const Http::Request& request) {
                // The saver comes before the settings: if `KeptBundle` is first used after it, the
                // file is read with what was just saved. Otherwise the settings get the values
                // that were loaded earlier.
                ConfigBundle bundle = OnServerConfigResponded(branch, *request).GetBundle();
                for (IConfigSettings* settings : GetRegisteredSettings())
                    Guarded([&] { ActualizeSettings(*settings); });
                return bundle;
            })
            .Subscribe(observer);
    });
}

ConfigBundleWebSaver RemoteConfig::OnServerConfigResponded(int branch, const HttpRequest& request) {
    // The file comes first: a game that is killed in between asks again.
    ConfigBundleWebSaver saver(GetLocalConfigPath(), request, &LetSettingsValidate);
    // A body below the threshold counts as no new bundle, so an exception from it isn't a refusal,
    // and a successful answer still updates the time.
    const bool isNothingNew = request.Body().size() < ConfigBundleWebSaver::dataLenThreshold;
    SaveResponseInfo(branch, request, saver.CachedException() && !isNothingNew);
    return saver;
}

void RemoteConfig::SaveResponseInfo(int branch, const HttpRequest& request, bool isRefused) {
    Console::Log(Format("remote config server request result {0} (downloaded {1} bytes)", request.Result(),
                        request.Body().size()));
    if (request.Result() == HttpResult::Success && !isRefused)
        SetLastUpdate(std::to_string(FormatHelper::DateTimeToUnix(DateTime::Now())), branch);
}

int RemoteConfig::CurrentBranch() {
    return CustomPrefs::GetInt(BranchKey);
}

void RemoteConfig::SetCurrentBranch(int branch) {
    CustomPrefs::SetInt(BranchKey, branch);
}

std::string RemoteConfig::GetLastUpdate(int branch) {
    return CustomPrefs::GetString(LastUpdateKey(branch), Never);
}

void RemoteConfig::SetLastUpdate(const std::string& value, int branch) {
    CustomPrefs::SetString(LastUpdateKey(branch), value);
}

void RemoteConfig::Register(std::function<IConfigSettings&()> settings) {
    ConfigSettingsGetters().push_back(std::move(settings));
}

std::vector<IConfigSettings*> RemoteConfig::GetRegisteredSettings() {
    std::vector<IConfigSettings*> all;
    // Each getter runs here, which may load its settings. One registered twice appears twice.
    for (const auto& get : ConfigSettingsGetters()) all.push_back(&get());
    return all;
}

// ---- Reading values

const ConfigBundle& RemoteConfig::Bundle() {
    return KeptBundle();
}

void RemoteConfig::RefreshBundle() {
    // Replaced in place, so references from `Bundle()` see the new content. This doesn't actualize
    // any settings.
    KeptBundle() = ConfigBundle::FromFile(GetLocalConfigPath());
}

// ---- Exporting

fs::path RemoteConfig::PackToBundle(const ConfigContainers& containers, int branch) {
    // Fixed once, so reading and writing use the same file even if the ten seconds end in between.
    const fs::path file = GetConfigBundleExportPath(branch);
    std::vector<Zip::Entry> entries = Zip::Unpack(Files::Read(file).value_or(""));
    for (const auto& [key, json] : containers) {
        const std::string name = ConfigBundle::EntryNameOf(key);
        // A key packed again replaces its old entry, and other entries of the file stay. Of two
        // containers with one key the later wins.
        std::erase_if(entries, [&](const Zip::Entry& entry) { return entry.name == name; });
        entries.push_back({name, std::string(ConfigBundle::ByteOrderMark) + json});
    }
    const ConfigBundleSettings::Data& packing = ConfigBundleSettings::Current().GetData();
    const std::string archive = Zip::Pack(entries, packing.CompressionLevel, packing.CompressionMethod);
    Files::Write(file, archive);
    Console::Log(ConfigBundle(archive).ToString());
    return file;
}

bool RemoteConfig::HasPrevConfig(int branch, fs::path& path) {
    // The `_` keeps branch 1 from matching files of branch 10.
    const std::string prefix = GetConfigNamePrefix_Export(branch) + '_';
    path.clear();
    // `directory_iterator` raises an error for a missing folder.
    EnsureFolderExistance(GetConfigBundleFolder());
    // Exports of a branch differ only in the time at the end, so the greatest path is the newest
    // as long as the times have equally many digits.
    for (const fs::directory_entry& file : fs::directory_iterator(GetConfigBundleFolder()))
        if (file.path().filename().string().starts_with(prefix)) path = std::max(path, file.path());
    return !path.empty();
}

void RemoteConfig::LogZipInfo(const fs::path& path) {
    std::string names;
    for (const Zip::Entry& entry : Zip::Unpack(Files::Read(path).value_or(""))) names += entry.name + "\n";
    Console::Log(names);
}

void RemoteConfig::LogZipInfo() {
    LogZipInfo(Files::DataFolder() / "logs.zip");
}

// ---- Files

fs::path RemoteConfig::GetConfigBundleFolder() {
    return Files::DataFolder() / "RemoteConfig";
}

std::string RemoteConfig::GetBundleExportFileName(int branch, DateTime date) {
    // Integer division drops the last digit: 1700000019 becomes 1700000010. The windows are fixed,
    // so 1700000009 and 1700000011 give two files.
    return Format("{0}_{1}", GetConfigNamePrefix_Export(branch), FormatHelper::DateTimeToUnix(date) / 10 * 10);
}

fs::path RemoteConfig::GetConfigBundleExportPath(int branch) {
    EnsureFolderExistance(GetConfigBundleFolder());
    return GetConfigBundleFolder() / GetBundleExportFileName(branch, DateTime::Now());
}

}  // namespace Vrumble
