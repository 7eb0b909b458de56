#include "core/logs/Log.h"

#include <unordered_set>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/platform/Application.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/platform/PrivateSettings.h"
#include "engine/platform/SpareFiles.h"
#include "engine/time/DateTime.h"

namespace Vrumble {
namespace {

namespace fs = std::filesystem;

fs::path LogFolder() {
    return Files::DataFolder() / Log::FOLDER_NAME;
}

/// Where the logs of earlier runs wait until the next start.
fs::path PreviousFolder() {
    return LogFolder() / Log::PREV_SESSION_FOLDER;
}

void ClearPreviousFolder() {
    fs::create_directories(PreviousFolder());
    for (const fs::directory_entry& entry : fs::directory_iterator(PreviousFolder()))
        if (!entry.is_directory()) fs::remove(entry.path());
}

void MoveToPreviousFolder(const fs::path& file) {
    const fs::path target = PreviousFolder() / file.filename();
    std::error_code error;
    fs::rename(file, target, error);
    if (!error) return;
    SpareFiles::Write(Files::DataFolder() / "failed.log",
                      "error with move file from" + file.string() + " to " + target.string() + "\n" + error.message());
}

}  // namespace

/// What all logs have in common. Opening the first logs uses it already, so it is published before it is filled.
struct Log::Shared {
    Event<> logsReleasePrepared;
    std::unordered_set<std::string> engineExceptions;  ///< written already
    std::uint32_t counter = 0;                         ///< of messages in all logs
    bool enableDevLogMode = false;
    bool isQuitting = false;  ///< from now on nobody comes back to write what waits
    Log* engine = nullptr;    ///< what the console says
    Log* main = nullptr;
    Log* web = nullptr;
    Log* ui = nullptr;
    Log* io = nullptr;

    void SetUp();
    /// The number and the time of a message.
    std::string NextHeader() { return Format("{0}: [{1}] ", counter++, DateTime::Now()); }
    void OnEngineMessage(const Engine::Console::Message& message);
};

Log::Shared& Log::GetShared() {
    static FirstUse<Shared> shared;
    return shared.Get([](Shared& shared) { shared.SetUp(); });
}

void Log::Shared::SetUp() {
    Guarded([&] {
        enableDevLogMode = fs::exists(LogFolder() / "dev_mode") || fs::exists(LogFolder() / "dev_mode.txt");
        ClearPreviousFolder();
    });
    engine = new Log("engine");
    engine->SetWriteInstantly(false);
    Guarded([&] {  // the device is unknown where its id can't be read
        main = new Log("main", Options::WithDeviceInfo(0));
        main->SetWriteInstantly(false);
    });
    web = new Log("web");
    // The console tells no subscriber about a message written in here, so a failing disk can't make this go in circles.
    Engine::Console::Written()
        .Subscribe([this](const Engine::Console::Message& message) { OnEngineMessage(message); })
        .KeepForever();
    Application::MemoryLow()
        .Subscribe([this] {
            if (main) main->AddLines(LogType::Assert, {"WARNING! LOW MEMORY!"});
        })
        .KeepForever();
    Application::Quitting()
        .Subscribe([this] {
            isQuitting = true;
            ReleaseStatics();
        })
        .KeepForever();
}

void Log::Shared::OnEngineMessage(const Engine::Console::Message& message) {
    if (!engine) return;
    if (message.type == LogType::Exception && !engineExceptions.insert(message.text + message.trace).second) return;
    std::string text = Format("logtype: {0} -- output:\n{1}", message.type, message.text);
    if (message.type != LogType::Log) text += "\nstackTrace:\n" + message.trace;
    engine->AddLines(message.type, {std::move(text)});
}

Log::Options Log::Options::WithDeviceInfo(std::int64_t maxSize) {
    const Device& device = Device::Current();
    return {maxSize, Format("User ID: {0}\n\nVersion: {1}\n"
                            "System Memory: {2:0,0} MB;    Graphics Memory: {3:0,0} MB",
                            device.id, Application::Version(), device.memory, device.graphicsMemory)};
}

Log::Log(std::string_view name, std::int64_t maxSize) : writer(LogFolder() / (std::string(name) + EXT)) {
    GetShared();
    const fs::path& file = writer.File();
    std::vector<std::string> opening;
    std::error_code missing;
    const std::uintmax_t size = fs::file_size(file, missing);
    if (!missing && std::int64_t(size) > maxSize) {
        MoveToPreviousFolder(file);
    } else if (!missing) {
        opening.push_back("\n\n----\nNew log\nFull path:");
    }
    opening.push_back(file.string());
    opening.push_back(DateTime::Now().ToString());
    AddBatch(opening);
}

Log::Log(std::string_view name, const Options& options) : Log(name, options.maxSize) {
    AddBatch({options.title});
}

Log::~Log() {
    releaseSubscription.Dispose();
    ReleaseAllInfo("destructor");
}

void Log::AddLines(LogType type, std::vector<std::string> lines) {
    if (lines.empty()) return;
    Shared& shared = GetShared();
    lines.front().insert(0, shared.NextHeader());
    AddBatch(lines);
    if (shared.main)
        shared.main->AddBatch({Format("{0}: {1} ({2}) added to {3}", shared.counter, description, type,
                                      writer.File().filename().string())});
}

void Log::AddText(std::string text) {
    AddLines(LogType::Log, {std::move(text)});
}

void Log::AddException(const std::exception_ptr& error) {
    const ErrorDescription description = Describe(error);
    AddText(description.message + "\n" + description.trace);
}

void Log::AddLines(std::queue<std::string>& lines) {
    if (lines.empty()) return;
    for (; !lines.empty(); lines.pop()) writer.Add(lines.front());
    EndBatch();
}

void Log::AddBatch(const std::vector<std::string>& lines) {
    for (const std::string& line : lines) writer.Add(line);
    EndBatch();
}

void Log::EndBatch() {
    writer.Add("----------");
    if (writeInstantly || GetShared().isQuitting) ReleaseAllInfo("");
}

void Log::SetWriteInstantly(bool value) {
    writeInstantly = value;
    writer.SetAddInternalInfoToFile(!value);
    if (value || !releaseSubscription.IsDisposed()) return;
    releaseSubscription = LogsReleasePrepared().Subscribe([this] { ReleaseAllInfo("subscription"); });
}

void Log::SaveElapsedTime(const std::string& message) {
    const std::int64_t before = GetElapsedTicks();
    const std::int64_t elapsed = GetElapsedTicks();
    const std::int64_t after = GetElapsedTicks();
    AddText(Format("{0} {1:0,0} ticks (погрешность: {2:0,0})", message, elapsed, after - before));
}

void Log::SaveTimeAndReset(const std::string& message) {
    SaveElapsedTime(message);
    activeTimer.Reset();
}

void Log::SaveTimeAndRestart(const std::string& message) {
    SaveElapsedTime(message);
    activeTimer.Restart();
}

std::string Log::kBaseURL() {
    return PrivateSettings::Get("LogServerAddress").Reveal();
}

void Log::Init() {
    GetShared();
}

bool Log::EnableDevLogMode() {
    return GetShared().enableDevLogMode;
}

void Log::ReleaseStatics() {
    // One log that can't be written must not keep the others from it.
    LogsReleasePrepared().RaiseGuarded();
}

Event<>& Log::LogsReleasePrepared() {
    return GetShared().logsReleasePrepared;
}

Log& Log::UI() {
    Shared& shared = GetShared();
    if (!shared.ui) {
        shared.ui = new Log("ui", Options::Create_8KB());
        shared.ui->SetWriteInstantly(true);
    }
    return *shared.ui;
}

Log& Log::IO() {
    Shared& shared = GetShared();
    if (!shared.io) {
        const std::string language = TypeOf<SystemLanguage>().ValueName(std::int64_t(Device::Current().language));
        shared.io = new Log("io", Options::Create_8KB(Format("Current culture: {0} ({0}), parent: ", language)));
    }
    return *shared.io;
}

void Log::Main(const std::string& text) {
    Shared& shared = GetShared();
    if (shared.main) shared.main->AddBatch({shared.NextHeader() + text});
}

void Log::NoteWebInfo(std::string info) {
    if (Log* web = GetShared().web) web->AddText(std::move(info));
}

void Log::IOReport(std::string message) {
    IOReport(std::vector{std::move(message)});
}

void Log::ReportAboutAllFilesAtPath(const fs::path& path, const std::string& interestingDirName) {
    std::error_code missing;  // an empty report says it, too
    std::vector<std::string> folders;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(path, missing))
        if (entry.is_directory()) folders.push_back(entry.path().string().substr(path.string().size()));
    std::string report = "all files in path " + path.string() + ":\n" + Join(folders, "\n") + "\n---\n";

    const fs::path folder = path / interestingDirName;
    if (fs::is_directory(folder)) {
        report += "files in " + folder.string() + ":\n";
        std::string separator;
        for (const fs::directory_entry& entry : fs::directory_iterator(folder)) {
            if (entry.is_directory() || !Files::IsListed(entry.path())) continue;
            report += std::exchange(separator, " ,") + "/" + entry.path().filename().string();
        }
    } else {
        report += "directory " + folder.string() + " doesn't exists!";
    }
    IOReport(std::move(report));
}

void Log::Console(const std::string& message, bool editorOnly, std::source_location place) {
    if (!editorOnly) Engine::Console::Log(message, place);
}

void Log::Warning(const std::string& message, std::source_location place) {
    Engine::Console::Warning(message, place);
}

void Log::Shout(const std::exception_ptr& error) {
    Engine::Console::Exception(error);
}

void Log::Shout(const std::exception& error) {
    Engine::Console::Exception(error);
}

}  // namespace Vrumble
