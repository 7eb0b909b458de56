#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>

#include "core/storage/MultiRegistry.h"

namespace Vrumble {

/// The game's own small flags and counters, by key. Every change rewrites the whole "registry.json" at once, so set
/// nothing in every frame. One key may hold a value of each type.
class CustomPrefs {
public:
    static constexpr const char* REG_FILE_NAME = "registry.json";

    static bool GetBool(const std::string& key, bool defaultValue = false);
    static void SetBool(const std::string& key, bool value);

    static std::int32_t GetInt(const std::string& key, std::int32_t defaultValue = 0);
    static bool HasInt(const std::string& key);
    /// Sets `value` to 0 for an absent key.
    static bool HasInt(const std::string& key, std::int32_t& value);
    static void SetInt(const std::string& key, std::int32_t value);
    /// Whether there was one to remove.
    static bool RemoveInt(const std::string& key);

    static std::string GetString(const std::string& name, const std::string& defaultValue = "");
    static bool HasString(const std::string& name);
    /// Writes nothing when the same text stands there already.
    static void SetString(const std::string& key, const std::string& value);
    static bool RemoveString(const std::string& key);

    // Kept as texts: these share their keys with the strings.

    /// 0 for a text that isn't a whole number.
    static std::int64_t GetLong(const std::string& name, std::int64_t defaultValue = 0);
    static bool HasLong(const std::string& name);
    static void SetLong(const std::string& name, std::int64_t value);

    /// Removes every key but those, whatever its type.
    template <class Keys = std::initializer_list<std::string>>
    static void ExceptiveClear(const Keys& excepts) {
        Registry().ExceptiveClearAll(excepts);
        SaveRegistry();
    }
    static void DeleteAll();
    static void SaveRegistry();

private:
    static MultiRegistry& Registry();
};

}  // namespace Vrumble
