/*
 * Unpacks a zip archive into a map of JSON texts and fills objects from them on demand. The
 * constructor does all the unpacking; Read() then turns a key into an entry name, looks it up
 * through HasSettings() and parses the text.
 */
#include "app/online/ConfigBundle.h"

#include "app/online/KeyConverter.h"
#include "core/names/Literals.h"
#include "core/storage/Parsers.h"
#include "core/storage/Zip.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"

namespace Vrumble {

ConfigBundle::ConfigBundle(std::string_view archive) {
    // 4 * 1,048,576 = 4,194,304 bytes, the limit handed to the unpacking.
    constexpr std::size_t LargestContent = 4 << 20;  // bytes
    for (Zip::Entry& entry : Zip::Unpack(archive, LargestContent)) {
        // The mark isn't part of the JSON, so it is cut off before the text is stored.
        if (entry.content.starts_with(ByteOrderMark)) entry.content.erase(0, ByteOrderMark.size());
        // Of entries whose names differ only in case, the last one stays.
        settings[entry.name] = std::move(entry.content);
    }
}

ConfigBundle ConfigBundle::FromFile(const std::filesystem::path& path) {
    try {
        return ConfigBundle(Files::Read(path).value_or(""));
    } catch (const DataError& error) {
        Console::Warning(error.what());
        return {};
    }
}

std::string ConfigBundle::EntryNameOf(const std::string& key) {
    return KeyConverter::FromKey(key, Literals::EXT::JSON).EntryName();
}

bool ConfigBundle::Read(const std::string& key, const TypeInfo& type, void* object) const {
    std::string json;
    if (!HasSettings(EntryNameOf(key), json)) return false;
    try {
        Parsers::JsonPlain(json, type, object);
        return true;
    } catch (const DataError&) {
        return false;
    }
}

// Expects the entry name, not the key; `json` is left alone when nothing is found.
bool ConfigBundle::HasSettings(const std::string& entryName, std::string& json) const {
    const auto found = settings.find(entryName);
    if (found == settings.end()) {
        Console::Log("not found json for key " + entryName);
        return false;
    }
    json = found->second;
    Console::Log("json for key '" + entryName + "':\n" + json);
    return true;
}

std::string ConfigBundle::ToString() const {
    std::string result;
    for (const auto& [name, json] : settings) {
        if (!result.empty()) result += '\n';
        result += name + ": " + json;
    }
    return result;
}

}  // namespace Vrumble
