/*
 * Keeps one registry of values in memory for the whole game and copies its changes to a JSON file.
 * Getters ask the memory alone; setters change it first and then save the registry whole. Long
 * numbers have no map of their own and go through the strings as decimal text.
 */
#include "core/storage/CustomPrefs.h"

#include "core/storage/SaveLoader.h"
#include "engine/base/FirstUse.h"
#include "engine/base/NumberText.h"

namespace Vrumble {

MultiRegistry& CustomPrefs::Registry() {
    static FirstUse<MultiRegistry> registry;
    return registry.Get([](MultiRegistry& empty) { SaveLoader::TryLoadFromJson(REG_FILE_NAME, empty); });
}

void CustomPrefs::SaveRegistry() {
    SaveLoader::SaveJson(Registry(), REG_FILE_NAME);
}

bool CustomPrefs::GetBool(const std::string& key, bool defaultValue) {
    return Registry().GetBool(key, defaultValue);
}

void CustomPrefs::SetBool(const std::string& key, bool value) {
    Registry().SetBool(key, value);
    SaveRegistry();
}

std::int32_t CustomPrefs::GetInt(const std::string& key, std::int32_t defaultValue) {
    return Registry().GetInt(key, defaultValue);
}

bool CustomPrefs::HasInt(const std::string& key) {
    return Registry().HasInt(key);
}

bool CustomPrefs::HasInt(const std::string& key, std::int32_t& value) {
    return Registry().HasInt(key, value);
}

void CustomPrefs::SetInt(const std::string& key, std::int32_t value) {
    Registry().SetInt(key, value);
    SaveRegistry();
}

bool CustomPrefs::RemoveInt(const std::string& key) {
    const bool removed = Registry().RemoveInt(key);
    // A key that wasn't there leaves the registry as it was, so the file needn't be written.
    if (removed) SaveRegistry();
    return removed;
}

std::string CustomPrefs::GetString(const std::string& name, const std::string& defaultValue) {
    return Registry().GetString(name, defaultValue);
}

bool CustomPrefs::HasString(const std::string& name) {
    return Registry().HasString(name);
}

void CustomPrefs::SetString(const std::string& key, const std::string& value) {
    std::string known;
    // The text alone can't decide: `known` is empty for an absent key, too, and setting "" there
    // must still make the key.
    if (Registry().HasString(key, known) && known == value) return;
    Registry().SetString(key, value);
    SaveRegistry();
}

bool CustomPrefs::RemoveString(const std::string& key) {
    const bool removed = Registry().RemoveString(key);
    if (removed) SaveRegistry();
    return removed;
}

std::int64_t CustomPrefs::GetLong(const std::string& name, std::int64_t defaultValue) {
    const std::string text = GetString(name);
    // An absent key and an empty text both give the default. "1200" gives 1200, while "abc" gives
    // 0 even if the default is 5.
    return text.empty() ? defaultValue : ParseInteger(text).value_or(0);
}

// True for any text under that name, also for one that GetLong reads as 0.
bool CustomPrefs::HasLong(const std::string& name) {
    return HasString(name);
}

void CustomPrefs::SetLong(const std::string& name, std::int64_t value) {
    SetString(name, std::to_string(value));
}

void CustomPrefs::DeleteAll() {
    Registry().ClearAll();
    // Without this the old values would come back from the file at the next start.
    SaveRegistry();
}

}  // namespace Vrumble
