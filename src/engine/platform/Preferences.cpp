/*
 * Keeps whole numbers by name in one JSON file. No values are held between calls: a question loads
 * the whole map and looks into it, and a change loads it, alters it and writes it back whole, so
 * the other keys survive.
 */
#include "engine/platform/Preferences.h"

#include <map>

#include "engine/base/Error.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "engine/platform/SpareFiles.h"
#include "engine/types/Json.h"

namespace Engine {
namespace {

using Values = std::map<std::string, int>;

std::filesystem::path File() {
    return Files::SettingsFolder() / "Preferences.json";
}

/// Read anew each time: it is asked for seldom, and another program may have written.
Values Load() {
    const auto text = Files::Read(File());
    if (!text) return {};
    try {
        return GeneralJson::Read<Values>(*text);
    } catch (const DataError& error) {
        Console::Exception(error);
        Files::SetAside(File());
        // Text that doesn't parse counts as an empty map: `Get` then gives `missing`, and `Set`
        // writes a file with its one key.
        return {};
    }
}

}  // namespace

int Preferences::Get(const std::string& key, int missing) {
    const Values values = Load();
    const auto found = values.find(key);
    return found == values.end() ? missing : found->second;
}

void Preferences::Set(const std::string& key, int value) {
    Values values = Load();
    values[key] = value;
    SpareFiles::Write(File(), GeneralJson::Write(values));
}

bool Preferences::Has(const std::string& key) {
    return Load().contains(key);
}

void Preferences::Remove(const std::string& key) {
    Values values = Load();
    // `erase` returns how many entries went, 0 or 1, so removing an absent key writes nothing.
    if (values.erase(key) > 0) SpareFiles::Write(File(), GeneralJson::Write(values));
}

}  // namespace Engine
