/*
 * Saves and loads texts by file name in the data folder. Reads and writes pass through SaveBatch,
 * so that a load finds what a batch still holds back. Deleting and setting aside work on the disk
 * itself. Parsing is left to a callback, whose failure is logged and turned into `false`.
 */
#include "core/storage/SaveLoader.h"

#include "core/storage/SaveBatch.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"

namespace Vrumble {
namespace {

// A saved "null" counts as no data, not as damage.
bool HoldsNothing(std::string_view text) {
    const std::string_view content = Trim(text);
    return content.empty() || content == "null";
}

}  // namespace

const std::filesystem::path& SaveLoader::DataFolderPath() {
    return Files::DataFolder();
}

std::filesystem::path SaveLoader::GetCombinedPersistentPath(const std::string& fileName) {
    return DataFolderPath() / fileName;
}

void SaveLoader::WriteData(const std::filesystem::path& path, const std::string& data) {
    SaveBatch::Write(path, data);
}

bool SaveLoader::TryReadData(const std::filesystem::path& path, std::string& data) {
    std::optional<std::string> content = SaveBatch::Read(path);
    if (content) data = std::move(*content);
    // Still true after the move, which empties the text but not the optional. Without a file
    // `data` keeps what it had.
    return content.has_value();
}

void SaveLoader::SaveText(const std::string& fileName, const std::string& text) {
    WriteData(GetCombinedPersistentPath(fileName), text);
}

std::string SaveLoader::LoadText(const std::string& fileName) {
    return SaveBatch::Read(GetCombinedPersistentPath(fileName)).value_or("");
}

void SaveLoader::KeepCopy(const std::string& fileName) {
    std::string text, taken;
    if (!TryReadData_PersistentPath(fileName, text)) return;
    std::string copy = fileName + ".before";
    // Takes the first free name, so older copies stay: "a.json.before", then "a.json.before2",
    // "a.json.before3".
    for (int number = 2; TryReadData_PersistentPath(copy, taken); ++number)
        copy = fileName + ".before" + std::to_string(number);
    SaveText(copy, text);
}

bool SaveLoader::TryDelete(const std::string& fileName) {
    // Comes before the removal, or the end of the batch would write the file again. A file that
    // was only waiting counts as deleted, too.
    const bool wasWaiting = SaveBatch::Forget(GetCombinedPersistentPath(fileName));
    std::error_code failure;
    const bool deleted = std::filesystem::remove(GetCombinedPersistentPath(fileName), failure);
    if (failure) throw IoError("can't delete " + fileName + ": " + failure.message());
    return deleted || wasWaiting;
}

bool SaveLoader::TryParseText(const std::string& fileName, const std::function<void(const std::string&)>& parse) {
    const std::filesystem::path path = GetCombinedPersistentPath(fileName);
    std::string text;
    if (!TryReadData(path, text) || HoldsNothing(text)) return false;
    try {
        parse(text);
        return true;
    } catch (...) {
        Console::Exception(std::current_exception());
        // The damaged text moves to another name before the caller can save anew under this one.
        const std::filesystem::path kept = Files::SetAside(path);
        Console::Warning(fileName + " is damaged and kept as " + kept.filename().string());
        return false;
    }
}

void SaveLoader::LogDamagedData(const std::string& rawData) {
    Console::Error("parse data error! raw data:\n" + rawData);
}

}  // namespace Vrumble
