#pragma once

#include <cstdint>
#include <exception>
#include <queue>
#include <source_location>
#include <string>
#include <string_view>
#include <vector>

#include "core/Vrumble.h"
#include "core/logs/StringPackageWriter.h"
#include "engine/events/Event.h"
#include "engine/platform/Console.h"
#include "engine/time/Stopwatch.h"

namespace Vrumble {

/// A named text file for diagnostics: "logs/NAME.log" in the data folder.
///
/// An area of the game opens its own log on first use and never lets it go:
///
///     static FirstUse<Log> log("rewards", Log::Options::Create_8KB());
///
/// A log writes at once unless `SetWriteInstantly(false)` makes it gather its lines. Those reach the file when there
/// are many, with `ReleaseStatics`, and when the log ends. Lines that the disk refuses wait for the next write, and the
/// game goes on.
class Log {
public:
    static constexpr const char* FOLDER_NAME = "logs/";
    static constexpr const char* PREV_SESSION_FOLDER = "prev/";
    static constexpr const char* EXT = ".log";
    /// The address of the server that takes logs.
    static std::string kBaseURL();

    struct Options {
        std::int64_t maxSize = 0;  ///< bytes; a log that holds more when it is opened starts a new file
        std::string title;         ///< the first line

        static Options Create_4KB(std::string title = "") { return Create_WithKBSize(4, std::move(title)); }
        static Options Create_8KB(std::string title = "") { return Create_WithKBSize(8, std::move(title)); }
        static Options Create_16KB(std::string title = "") { return Create_WithKBSize(16, std::move(title)); }
        static Options Create_WithKBSize(int kBytes, std::string title) { return {kBytes * 1024, std::move(title)}; }
        /// The title says which device and version this is.
        static Options WithDeviceInfo(std::int64_t maxSize);
    };

    /// A limit of 0 lets every run of the game start a new file. The last run's waits in "logs/prev/".
    explicit Log(std::string_view name, std::int64_t maxSize = 0);
    Log(std::string_view name, const Options& options);
    ~Log();
    Log(const Log&) = delete;
    Log& operator=(const Log&) = delete;

    /// The first line gets the number and the time of the message. The main log notes that something came here.
    void AddLines(LogType type, std::vector<std::string> lines);
    void AddLines(std::vector<std::string> lines) { AddLines(LogType::Log, std::move(lines)); }
    void AddText(std::string text);
    void AddException(const std::exception_ptr& error);
    /// Takes all lines out of the queue and writes them as they are.
    void AddLines(std::queue<std::string>& lines);

    /// Writes what waits. The source says who asked.
    void ReleaseAllInfo(std::string_view source) { writer.Write(source); }

    bool WriteInstantly() const { return writeInstantly; }
    /// Setting it also decides whether each write ends with a line about itself: until the first call all do, then
    /// only those of a log that gathers.
    void SetWriteInstantly(bool value);

    /// What the main log says about this one.
    void SetDescription(std::string value) { description = std::move(value); }

    void StartTimer() { activeTimer.Restart(); }
    void RestartTimer() { activeTimer.Restart(); }
    void StopTimer() { activeTimer.Stop(); }
    /// The time in ticks of 100 ns.
    std::int64_t GetElapsedTicks() const { return activeTimer.ElapsedTicks(); }
    void SaveElapsedTime(const std::string& message);
    void SaveTimeAndReset(const std::string& message);
    void SaveTimeAndRestart(const std::string& message);

    bool operator==(const Log& other) const { return this == &other; }

    /// Opens the logs that the whole process shares, and listens to the console. The first use of any log does it, too.
    static void Init();
    /// Whether there is a file "dev_mode" or "dev_mode.txt" among the logs: then everybody may write more.
    static bool EnableDevLogMode();
    /// Writes out every log that gathers lines.
    static void ReleaseStatics();
    static Event<>& LogsReleasePrepared();

    /// The log of windows and views.
    static Log& UI();
    /// The log of file operations.
    static Log& IO();
    /// Adds to the main log.
    static void Main(const std::string& text);
    /// Adds to the log of the game's requests.
    static void NoteWebInfo(std::string info);
    static void IOReport(std::vector<std::string> lines) { IO().AddLines(LogType::Assert, std::move(lines)); }
    static void IOReport(std::string message);
    /// Lists the folders below `path`, and the files in one of them.
    static void ReportAboutAllFilesAtPath(const std::filesystem::path& path, const std::string& interestingDirName);

    /// A message for the editor only is dropped in the game.
    static void Console(const std::string& message, bool editorOnly = false,
                        std::source_location place = std::source_location::current());
    static void Warning(const std::string& message, std::source_location place = std::source_location::current());
    /// Texts that are shouted reach nobody; errors reach the console.
    static void Shout(std::string_view) {}
    static void Shout(const std::exception_ptr& error);
    static void Shout(const std::exception& error);

private:
    struct Shared;
    static Shared& GetShared();

    void AddBatch(const std::vector<std::string>& lines);
    void EndBatch();

    StringPackageWriter writer;
    std::string description;
    Stopwatch activeTimer;
    Disposable releaseSubscription;
    bool writeInstantly = true;
};

}  // namespace Vrumble
