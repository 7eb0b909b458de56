#include "app/online/RemoteConfig.h"

#include <vector>

#include "app/online/ConfigBundleSettings.h"
#include "app/online/Networker.h"
#include "core/formats/FormatHelper.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/Zip.h"
#include "core/web/Encrypter.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"

namespace Vrumble {
namespace {

namespace fs = std::filesystem;

constexpr const char* BranchKey = "config_branch";
/// What stands for a branch that was never downloaded.
constexpr const char* Never = "1";
/// The server answers with less when it has nothing new.
constexpr std::size_t SmallestBundle = 100;  ///< bytes

fs::path GetConfigBundleFolder() {
    return Files::DataFolder() / "RemoteConfig";
}

fs::path GetLocalConfigPath() {
    return GetConfigBundleFolder() / "config.bundle";
}

std::string GetConfigNamePrefix_Export(int branch) {
    return "config_bundle_branch" + std::to_string(branch);
}

std::string GetBundleExportFileName(int branch, DateTime date) {
    return Format("{0}_{1}", GetConfigNamePrefix_Export(branch), FormatHelper::DateTimeToUnix(date) / 10 * 10);
}

fs::path GetConfigBundleExportPath(int branch) {
    return GetConfigBundleFolder() / GetBundleExportFileName(branch, DateTime::Now());
}

std::string LastUpdateKey(int branch) {
    return "remote_config_last_update" + std::to_string(branch);
}

/// Seconds since 1970, local time.
std::int64_t LocalUnixNow() {
    return FormatHelper::DateTimeToUnix(DateTime::Now());
}

/// Each branch is asked for anew after another one has taken the file.
void SelectBranch(int branch) {
    const int previous = RemoteConfig::CurrentBranch();
    if (previous == branch) return;
    RemoteConfig::SetLastUpdate(Never, previous);
    CustomPrefs::SetInt(BranchKey, branch);
}

/// A damaged file is as good as none.
ConfigBundle LoadBundle() {
    try {
        return ConfigBundle(Files::Read(GetLocalConfigPath()).value_or(""));
    } catch (const DataError& error) {
        Console::Warning(error.what());
        return {};
    }
}

ConfigBundle& KeptBundle() {
    static FirstUse<ConfigBundle> bundle;
    return bundle.Get([](ConfigBundle& made) { made = LoadBundle(); });
}

using RegisteredSettings = std::vector<std::function<IConfigSettings&()>>;

RegisteredSettings& GetRegisteredSettings() {
    static FirstUse<RegisteredSettings> settings;
    return settings;
}

/// The file changes only for another bundle that can be opened, and that all settings accept.
void OnServerConfigResponded(int branch, const HttpRequest& request) {
    const std::string& body = request.Body();
    Console::Log(
        Format("remote config server request result {0} (downloaded {1} bytes)", request.Result(), body.size()));
    if (request.Result() != HttpResult::Success) return;
    if (body.size() >= SmallestBundle) {
        const ConfigBundle readable(body);
        for (const auto& settings : GetRegisteredSettings()) settings().Validate(readable);
        Files::Write(GetLocalConfigPath(), body);
        Console::Log(Format("saved {0} bytes to {1}. data MD5: {2}", body.size(), GetLocalConfigPath().string(),
                            Encrypter::ComputeMD5Bytes(body)));
    } else {
        Console::Error(Format("remote config of {0} bytes has no valid data", body.size()));
    }
    RemoteConfig::SetLastUpdate(std::to_string(LocalUnixNow()), branch);
}

void ActualizeSettings() {
    for (const auto& settings : GetRegisteredSettings())
        Guarded([&] { Console::Log("settings actualized with result " + settings().Actualize()); });
}

}  // namespace

Stream<ConfigBundle> RemoteConfig::ObservableInitialize(int branch) {
    return Stream<ConfigBundle>([branch](const Observer<ConfigBundle>& observer) {
        const std::string lastUpdate = RemoteConfig::GetLastUpdate(branch);
        SelectBranch(branch);
        Console::Log(Format("getting config from {0} branch", branch));
        const UrlBuilder address = Networker::CreateActualBuilder(
            "getremoteconfig", {{"branch", std::to_string(branch)}, {"lastupdate", lastUpdate}});
        return Networker::BaseGetRequest(address.ToUrl())
            .Map([branch](const Http::Request& request) {
                Guarded([&] { OnServerConfigResponded(branch, *request); });
                ActualizeSettings();
                return LoadBundle();
            })
            .Subscribe(observer);
    });
}

int RemoteConfig::CurrentBranch() {
    return CustomPrefs::GetInt(BranchKey);
}

std::string RemoteConfig::GetLastUpdate(int branch) {
    return CustomPrefs::GetString(LastUpdateKey(branch), Never);
}

void RemoteConfig::SetLastUpdate(const std::string& value, int branch) {
    CustomPrefs::SetString(LastUpdateKey(branch), value);
}

const ConfigBundle& RemoteConfig::Bundle() {
    return KeptBundle();
}

void RemoteConfig::RefreshBundle() {
    KeptBundle() = LoadBundle();
}

void RemoteConfig::LogZipInfo(const fs::path& path) {
    std::string names;
    for (const Zip::Entry& entry : Zip::Unpack(Files::Read(path).value_or(""))) names += entry.name + "\n";
    Console::Log(names);
}

void RemoteConfig::LogZipInfo() {
    LogZipInfo(Files::DataFolder() / "logs.zip");
}

void RemoteConfig::Register(std::function<IConfigSettings&()> settings) {
    GetRegisteredSettings().push_back(std::move(settings));
}

bool RemoteConfig::HasPrevConfig(int branch, fs::path& path) {
    const std::string prefix = GetConfigNamePrefix_Export(branch) + '_';
    path.clear();
    if (!fs::exists(GetConfigBundleFolder())) return false;
    for (const fs::directory_entry& file : fs::directory_iterator(GetConfigBundleFolder()))
        if (file.path().filename().string().starts_with(prefix)) path = std::max(path, file.path());
    return !path.empty();
}

fs::path RemoteConfig::PackToBundle(const ConfigContainers& containers, int branch) {
    const fs::path file = GetConfigBundleExportPath(branch);
    std::vector<Zip::Entry> entries = Zip::Unpack(Files::Read(file).value_or(""));
    for (const auto& [key, json] : containers) {
        const std::string name = key + ".json";
        std::erase_if(entries, [&](const Zip::Entry& entry) { return entry.name == name; });
        entries.push_back({name, "\xEF\xBB\xBF" + json});
    }
    const std::string archive = Zip::Pack(entries, ConfigBundleSettings::Current().CompressionLevel());
    Files::Write(file, archive);
    Console::Log(ConfigBundle(archive).ToString());
    return file;
}

}  // namespace Vrumble
