/*
 * Counts crashes per pair of mode and location and answers questions about them by filtering or
 * adding up those pairs. The crashes map is the only state; OnCrash fills it, and the const
 * methods walk it afresh on every call. A pointer to member picks the half of the key, so modes
 * and locations share GetTotal and GetParts.
 */
#include "scoring/sheets/RideStats.h"

#include <algorithm>

#include "app/ride/RideChoice.h"
#include "engine/assets/Asset.h"

namespace Vrumble::ScoreSystem {
namespace {

// Keeps the first of equal names, so the result follows the order of the input: B, A, B becomes B,
// A.
std::vector<std::string> WithoutRepeats(const std::vector<std::string>& names) {
    std::vector<std::string> distinct;
    for (const std::string& name : names)
        if (std::ranges::find(distinct, name) == distinct.end()) distinct.push_back(name);
    return distinct;
}

}  // namespace

DEFINE_TYPE(RideStats, FIELD_AS("ModeLocCrashes", crashes))

void RideStats::OnCrash() {
    // Without an asset the part stays nullopt, so such a crash is still counted, under a key that
    // lacks that part.
    const auto nameOf = [](const Asset* asset) { return asset ? std::optional(asset->Name()) : std::nullopt; };
    OnCrash(nameOf(RideChoice::Current().mode()), nameOf(RideChoice::Current().location()));
}

void RideStats::OnCrash(const std::optional<std::string>& mode, const std::optional<std::string>& location) {
    ++crashes[Key(mode, location)];
}

// A missing part is nullopt and equals no string, not even an empty one, so those crashes are in
// no total.
std::int64_t RideStats::GetTotal(Part part, const std::string& name) const {
    std::int64_t total = 0;
    for (const auto& [key, count] : crashes)
        if (key.*part == name) total += count;
    return total;
}

std::int64_t RideStats::TotalCrashesAtMode(const std::string& modeName) const {
    return GetTotal(&Key::first, modeName);
}
std::int64_t RideStats::TotalCrashesAtLocation(const std::string& locationName) const {
    return GetTotal(&Key::second, locationName);
}

// Looks at keys only. Unlike GetPlayedPairs, it doesn't test that the count is above 0.
std::vector<RideStats::Key> RideStats::GetPlayedKeys(const std::function<bool(const Key&)>& predicate) const {
    std::vector<Key> keys;
    for (const auto& [key, count] : crashes)
        if (predicate(key)) keys.push_back(key);
    return keys;
}
std::vector<RideStats::Key> RideStats::GetKeys_Mode(const std::string& modeName) const {
    return GetPlayedKeys([&](const Key& key) { return key.first == modeName; });
}
std::vector<RideStats::Key> RideStats::GetKeys_Location(const std::string& locationName) const {
    return GetPlayedKeys([&](const Key& key) { return key.second == locationName; });
}

std::vector<std::pair<RideStats::Key, std::int64_t>> RideStats::GetPlayedPairs() const {
    std::vector<std::pair<Key, std::int64_t>> pairs;
    for (const auto& [key, count] : crashes)
        if (count > 0) pairs.emplace_back(key, count);
    return pairs;
}

// Gives one entry per pair, so a mode played at three locations comes three times. A missing part
// becomes an empty string.
std::vector<std::string> RideStats::GetParts(Part part) const {
    std::vector<std::string> parts;
    for (const auto& [key, count] : GetPlayedPairs()) parts.push_back((key.*part).value_or(""));
    return parts;
}
std::vector<std::string> RideStats::GetAllPlayedModes() const {
    return WithoutRepeats(GetAllPlayedModes_Undistincted());
}
std::vector<std::string> RideStats::GetAllPlayedLocations() const {
    return WithoutRepeats(GetAllPlayedLocations_Undistincted());
}

}  // namespace Vrumble::ScoreSystem
