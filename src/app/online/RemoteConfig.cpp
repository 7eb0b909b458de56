#include "app/online/RemoteConfig.h"

#include <vector>

#include "app/online/Networker.h"
#include "core/base/FirstUse.h"
#include "core/formats/FormatHelper.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/Zip.h"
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

fs::path Folder() {
    return Files::DataFolder() / "RemoteConfig";
}

fs::path LocalConfigPath() {
    return Folder() / "config.bundle";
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
    const int previous = CustomPrefs::GetInt(BranchKey);
    if (previous == branch) return;
    CustomPrefs::SetString(LastUpdateKey(previous), Never);
    CustomPrefs::SetInt(BranchKey, branch);
}

/// A damaged file is as good as none.
ConfigBundle LoadBundle() {
    try {
        return ConfigBundle(Files::Read(LocalConfigPath()).value_or(""));
    } catch (const DataError& error) {
        Console::Warning(error.what());
        return {};
    }
}

/// The file changes only for another bundle that can be opened.
void TakeAnswer(int branch, const HttpRequest& request) {
    const std::string& body = request.Body();
    Console::Log(
        Format("remote config server request result {0} (downloaded {1} bytes)", request.Result(), body.size()));
    if (request.Result() != HttpResult::Success) return;
    if (body.size() >= SmallestBundle) {
        const ConfigBundle readable(body);
        Files::Write(LocalConfigPath(), body);
    }
    CustomPrefs::SetString(LastUpdateKey(branch), std::to_string(LocalUnixNow()));
}

using RegisteredSettings = std::vector<std::function<IConfigSettings&()>>;

RegisteredSettings& GetRegisteredSettings() {
    static auto& settings = *new RegisteredSettings();
    return settings;
}

void ActualizeSettings() {
    for (const auto& settings : GetRegisteredSettings())
        Guarded([&] { Console::Log("settings actualized with result " + settings().Actualize()); });
}

}  // namespace

Stream<ConfigBundle> RemoteConfig::ObservableInitialize(int branch) {
    return Stream<ConfigBundle>([branch](const Observer<ConfigBundle>& observer) {
        const std::string lastUpdate = CustomPrefs::GetString(LastUpdateKey(branch), Never);
        SelectBranch(branch);
        Console::Log(Format("getting config from {0} branch", branch));
        UrlBuilder address = Networker::CreateActualBuilder("getremoteconfig");
        address.AddParameter("branch", std::to_string(branch)).AddParameter("lastupdate", lastUpdate);
        return Networker::BaseGetRequest(address.ToUrl())
            .Map([branch](const Http::Request& request) {
                Guarded([&] { TakeAnswer(branch, *request); });
                ActualizeSettings();
                return LoadBundle();
            })
            .Subscribe(observer);
    });
}

const ConfigBundle& RemoteConfig::Bundle() {
    static constinit FirstUse<ConfigBundle> bundle;
    return bundle.Get([](ConfigBundle& made) { made = LoadBundle(); });
}

void RemoteConfig::Register(std::function<IConfigSettings&()> settings) {
    GetRegisteredSettings().push_back(std::move(settings));
}

fs::path RemoteConfig::PackToBundle(const ConfigContainers& containers, int branch) {
    const fs::path file = Folder() / Format("config_bundle_branch{0}_{1}", branch, LocalUnixNow() / 10 * 10);
    std::vector<Zip::Entry> entries = Zip::Unpack(Files::Read(file).value_or(""));
    for (const auto& [key, json] : containers) {
        const std::string name = key + ".json";
        std::erase_if(entries, [&](const Zip::Entry& entry) { return entry.name == name; });
        entries.push_back({name, "\xEF\xBB\xBF" + json});
    }
    const std::string archive = Zip::Pack(entries, Zip::Level::Fast);
    Files::Write(file, archive);
    Console::Log(ConfigBundle(archive).ToString());
    return file;
}

}  // namespace Vrumble
