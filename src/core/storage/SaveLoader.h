#pragma once

#include <filesystem>
#include <functional>
#include <string>
#include <utility>

#include "core/storage/Parsers.h"
#include "core/storage/Savable.h"
#include "core/storage/Serializers.h"

namespace Vrumble {

/// Turns a value into text.
template <class T>
using Serializer = std::function<std::string(const T&)>;
/// Makes a value of a text; raises when it can't.
template <class T>
using Parser = std::function<T(const std::string&)>;

/// The game's state files: whole texts in one folder, read and replaced at once.
///
/// A missing file is no error. A damaged one is logged, kept beside itself under another name, and is missing from
/// then on. So is, without a word, one that is blank or says "null". A file that can't be read raises IoError. A save
/// that the disk refuses never raises: it is reported once, and tried again with the next save.
///
/// File names count from the data folder; without one, a value's file is named after its type.
class SaveLoader {
public:
    static constexpr const char* jsonExt = ".json";

    static const std::filesystem::path& DataFolderPath();
    static std::filesystem::path GetCombinedPersistentPath(const std::string& fileName);

    template <class T>
    static std::string GetDefaultFileName(const std::string& extension) {
        return std::string(TypeOf<T>().name) + extension;
    }
    template <class T>
    static std::string GetDefaultJsonFileName() {
        return GetDefaultFileName<T>(jsonExt);
    }

    // ---- Text

    static void WriteData(const std::filesystem::path& path, const std::string& data);
    static bool TryReadData(const std::filesystem::path& path, std::string& data);
    static void SaveText(const std::string& fileName, const std::string& text);
    /// "" when the file is missing.
    static std::string LoadText(const std::string& fileName);
    /// False when there is no such file.
    static bool TryDelete(const std::string& fileName);

    /// Keeps what the file holds now beside it, as "Score.json.before", "Score.json.before2"… Harmless for a missing
    /// one.
    static void KeepCopy(const std::string& fileName);

    // The following functions do the same by other names.

    static void WriteData_PersistentPath(const std::string& relativePath, const std::string& data) {
        SaveText(relativePath, data);
    }
    static bool TryReadData_PersistentPath(const std::string& relativePath, std::string& data) {
        return TryReadData(GetCombinedPersistentPath(relativePath), data);
    }
    static std::string ReadData_PersistentPath(const std::string& relativePath) { return LoadText(relativePath); }
    static bool TryDelete_PersistentPath(const std::string& relativePath) { return TryDelete(relativePath); }

    /// For owners who read a file's text in their own way: false when there is none to read or `parse` raised, which
    /// makes the file a damaged one.
    static bool TryParseText(const std::string& fileName, const std::function<void(const std::string&)>& parse);

    // Objects that save themselves. The file is named after T, whatever the object is beyond that.

    template <class T>
    static void Save(const T& data) {
        SaveText(GetOwnFileName(data), data.GetSavedData());
    }
    /// False leaves `data` as it is.
    template <class T>
    static bool TryLoad(T& data) {
        const T fresh{};
        return TryParseText(GetOwnFileName(fresh), [&](const std::string& text) { data = fresh.GetLoadedData(text); });
    }
    template <class T>
    static T Load() {
        T data;
        TryLoad(data);
        return data;
    }

    // ---- Values

    template <class T>
    static void SerializeAndSaveJson(const T& data, const Serializer<T>& serializer, const std::string& fileName = "") {
        SaveText(OrDefault<T>(fileName), serializer(data));
    }
    template <class T>
    static void SaveJson(const T& data, const std::string& fileName = "") {
        SaveText(OrDefault<T>(fileName), Serializers::JsonGeneral(data));
    }
    template <class T>
    static void SaveJsonSimply(const T& data, const std::string& fileName = "") {
        SaveText(OrDefault<T>(fileName), Serializers::JsonPlain(data));
    }

    /// Logs a text that `parser` can't read, and lets the failure go on.
    template <class T>
    static T ParseData_Safe(const std::string& rawData, const Parser<T>& parser) {
        try {
            return parser(rawData);
        } catch (...) {
            LogDamagedData(rawData);
            throw;
        }
    }

    /// False leaves `value` as it is.
    template <class T>
    static bool TryLoadAndParseJson(const std::string& fileName, const Parser<T>& parser, T& value) {
        return TryParseText(OrDefault<T>(fileName),
                            [&](const std::string& text) { value = ParseData_Safe(text, parser); });
    }
    template <class T>
    static bool TryLoadFromJson(const std::string& fileName, T& value) {
        return TryLoadAndParseJson<T>(fileName, &Parsers::JsonGeneral<T>, value);
    }
    template <class T>
    static T LoadAndParseJson(const std::string& fileName, const Parser<T>& parser, T defaultValue = {}) {
        TryLoadAndParseJson(fileName, parser, defaultValue);
        return defaultValue;
    }
    template <class T>
    static T LoadFromJson(const std::string& fileName = "", T defaultValue = {}) {
        return LoadAndParseJson<T>(fileName, &Parsers::JsonGeneral<T>, std::move(defaultValue));
    }
    template <class T>
    static T LoadFromJsonSimply(const std::string& fileName = "", T defaultValue = {}) {
        return LoadAndParseJson<T>(fileName, &Parsers::JsonPlain<T>, std::move(defaultValue));
    }

private:
    template <class T>
    static std::string GetOwnFileName(const T& data) {
        const auto* extensionable = dynamic_cast<const IExtensionable*>(&data);
        return GetDefaultFileName<T>(extensionable ? extensionable->GetExtention() : "");
    }
    template <class T>
    static std::string OrDefault(const std::string& fileName) {
        return fileName.empty() ? GetDefaultJsonFileName<T>() : fileName;
    }
    static void LogDamagedData(const std::string& rawData);
};

}  // namespace Vrumble
