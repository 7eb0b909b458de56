/*
 * Stores small values in one sorted map for each type and does no saving itself. The public
 * methods are thin wrappers that pick the map, and the private templates hold the lookup rules
 * once for all four types. Clearing builds a new registry and puts it in place of the old one, so
 * the maps change together.
 */
#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Four maps of named values, one for each type. They know nothing of each other, so one key may stand in several.
class MultiRegistry {
    DECLARE_RECORD(MultiRegistry)

public:
    // Getters give the default for an absent key. `Has…` with a value sets it to the type's own default then.
    // `Remove…` tells whether there was something to remove.

    bool GetBool(const std::string& key, bool defaultValue = false) const { return Get(booleans, key, defaultValue); }
    bool HasBool(const std::string& key) const { return booleans.contains(key); }
    bool HasBool(const std::string& key, bool& value) const { return Has(booleans, key, value); }
    // Adds the key or replaces its value; the other setters do the same.
    void SetBool(const std::string& key, bool value) { booleans[key] = value; }
    bool RemoveBool(const std::string& key) { return booleans.erase(key) > 0; }

    std::int32_t GetInt(const std::string& key, std::int32_t defaultValue = 0) const {
        return Get(integers, key, defaultValue);
    }
    bool HasInt(const std::string& key) const { return integers.contains(key); }
    bool HasInt(const std::string& key, std::int32_t& value) const { return Has(integers, key, value); }
    void SetInt(const std::string& key, std::int32_t value) { integers[key] = value; }
    bool RemoveInt(const std::string& key) { return integers.erase(key) > 0; }

    float GetFloat(const std::string& key, float defaultValue = 0) const { return Get(floats, key, defaultValue); }
    bool HasFloat(const std::string& key) const { return floats.contains(key); }
    bool HasFloat(const std::string& key, float& value) const { return Has(floats, key, value); }
    void SetFloat(const std::string& key, float value) { floats[key] = value; }
    bool RemoveFloat(const std::string& key) { return floats.erase(key) > 0; }

    std::string GetString(const std::string& key, const std::string& defaultValue = "") const {
        return Get(strings, key, defaultValue);
    }
    bool HasString(const std::string& key) const { return strings.contains(key); }
    bool HasString(const std::string& key, std::string& value) const { return Has(strings, key, value); }
    void SetString(const std::string& key, const std::string& value) { strings[key] = value; }
    bool RemoveString(const std::string& key) { return strings.erase(key) > 0; }

    /// Removes every key but those, whatever its type.
    template <class Keys>
    void ExceptiveClearAll(const Keys& excepts) {
        // Collects what stays instead of erasing the rest. With `a` as a bool and an int, and `b`
        // as an int, keeping `a` saves both of its values and drops `b`. A listed key that stands
        // in no map is passed over.
        MultiRegistry kept;
        for (const auto& key : excepts) {
            Copy(booleans, kept.booleans, key);
            Copy(integers, kept.integers, key);
            Copy(floats, kept.floats, key);
            Copy(strings, kept.strings, key);
        }
        *this = std::move(kept);
    }
    void ClearAll() { *this = MultiRegistry(); }

private:
    // Returns a copy, since the default may be a temporary text that ends with the call. Uses
    // `find` because `[]` would add the missing key.
    template <class T>
    static T Get(const std::map<std::string, T>& values, const std::string& key, const T& defaultValue) {
        const auto found = values.find(key);
        return found == values.end() ? defaultValue : found->second;
    }
    template <class T>
    static bool Has(const std::map<std::string, T>& values, const std::string& key, T& value) {
        // Overwrites `value` in either case, so nothing that the caller had in it survives. The
        // returned bool is what tells a stored 0 from an absent key.
        value = Get(values, key, T());
        return values.contains(key);
    }
    template <class T>
    static void Copy(const std::map<std::string, T>& from, std::map<std::string, T>& to, const std::string& key) {
        // A key listed twice does no harm, as `insert` leaves an existing entry alone.
        if (const auto found = from.find(key); found != from.end()) to.insert(*found);
    }

    std::map<std::string, bool> booleans;
    std::map<std::string, std::int32_t> integers;
    std::map<std::string, float> floats;
    std::map<std::string, std::string> strings;
};

}  // namespace Vrumble
