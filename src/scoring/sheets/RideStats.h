#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "core/values/TwiceString.h"
#include "engine/base/OrderedMap.h"

namespace Vrumble::ScoreSystem {

/// Where and how the player has crashed so far. A ride ends with a crash, so this also tells what was ever played.
class RideStats {
    DECLARE_RECORD(RideStats)

public:
    /// A game mode and a location, by the names of their assets. Each can be missing.
    using Key = TwiceString;

    /// Counts a crash, in the current mode and at the current location unless told.
    void OnCrash();
    void OnCrash(const std::optional<std::string>& mode, const std::optional<std::string>& location);

    std::int64_t TotalCrashesAtMode(const std::string& modeName) const;
    std::int64_t TotalCrashesAtLocation(const std::string& locationName) const;

    std::vector<Key> GetPlayedKeys(const std::function<bool(const Key&)>& predicate) const;
    std::vector<Key> GetKeys_Mode(const std::string& modeName) const;
    std::vector<Key> GetKeys_Location(const std::string& locationName) const;

    // What has crashes. The shorter names leave out repeats.

    std::vector<std::pair<Key, std::int64_t>> GetPlayedPairs() const;
    std::vector<std::string> GetAllPlayedModes_Undistincted() const { return GetParts(&Key::first); }
    std::vector<std::string> GetAllPlayedLocations_Undistincted() const { return GetParts(&Key::second); }
    std::vector<std::string> GetAllPlayedModes() const;
    std::vector<std::string> GetAllPlayedLocations() const;

private:
    using Part = std::optional<std::string> Key::*;
    std::int64_t GetTotal(Part part, const std::string& name) const;
    std::vector<std::string> GetParts(Part part) const;

    OrderedMap<Key, std::int64_t> crashes;
};

}  // namespace Vrumble::ScoreSystem
