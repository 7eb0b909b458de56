/*
 * Indexes the weapon assets by lower-case name and moves their tuning out to config containers and
 * back in. Init has to run after the assets are loaded, since the lookups and exports read only
 * the map it builds. RemoteConfigurer puts the same prefix before a name when packing and when
 * loading, so the two sides agree on an entry.
 */
#include "combat/weapons/assets/WeaponAssetsMap.h"

#include "app/online/RemoteConfig.h"
#include "combat/weapons/assets/WeaponAsset.h"
#include "engine/base/Text.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(WeaponAssetsMap, BASES(ScriptableSettings<WeaponAssetsMap>) FIELDS(assets))

void WeaponAssetsMap::Init() {
    map.clear();
    for (WeaponAsset* asset : assets)
        if (asset) map[ToLower(asset->Name())] = asset;
}

WeaponAsset* WeaponAssetsMap::GetFromName(const std::string& name) const {
    const std::string wanted = ToLower(name);
    // An exact match goes first: "GUN" finds "gun" even if "minigun" is there too, and finds
    // "minigun" only when "gun" is missing.
    if (const auto found = map.find(wanted); found != map.end()) return found->second;
    for (const auto& [key, asset] : map)
        if (key.find(wanted) != std::string::npos) return asset;
    return nullptr;
}

std::string WeaponAssetsMap::GetKey(const WeaponAsset& asset) {
    return asset.Name();
}

std::vector<std::string> WeaponAssetsMap::GetKeys() const {
    std::vector<std::string> keys;
    for (const auto& [key, asset] : map) keys.push_back(GetKey(*asset));
    return keys;
}

ConfigContainers WeaponAssetsMap::GetData() const {
    ConfigContainers data;
    for (const auto& [key, asset] : map) data.emplace_back(asset->Name(), asset->GetData());
    return data;
}

ConfigContainers WeaponAssetsMap::RemoteConfigurer::GetContainers(const WeaponAssetsMap& map) {
    ConfigContainers containers = map.GetData();
    for (auto& [name, json] : containers) name.insert(0, key);
    return containers;
}

std::filesystem::path WeaponAssetsMap::RemoteConfigurer::PackToBundle(const WeaponAssetsMap& map) {
    return RemoteConfig::PackToBundle(GetContainers(map));
}

void WeaponAssetsMap::RemoteConfigurer::LoadFromBundle(const WeaponAssetsMap& map) {
    // The names come from the map itself, so each lookup ends in the exact match.
    for (const std::string& name : map.GetKeys()) map.GetFromName(name)->UpdateData(key + name);
}

}  // namespace Vrumble::WeaponSystem
