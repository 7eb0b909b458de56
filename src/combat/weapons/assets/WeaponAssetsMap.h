#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "app/online/IConfigSettings.h"
#include "core/settings/ScriptableSettings.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Handle.h"

namespace Vrumble::WeaponSystem {

class WeaponAsset;

/// All weapons by the names of their assets. The start-up reads their tuning from the remote configuration, and the
/// developers' window packs it for one.
class WeaponAssetsMap final : public ScriptableSettings<WeaponAssetsMap>, public IConfigSettings {
    DECLARE_TYPE(WeaponAssetsMap)
public:
    struct RemoteConfigurer {
        /// What the name of a weapon's entry begins with.
        static constexpr const char* key = "weapons/";

        /// Each weapon's tuning by the name of its entry.
        static ConfigContainers GetContainers(const WeaponAssetsMap& map);
        static std::filesystem::path PackToBundle(const WeaponAssetsMap& map);
        static void LoadFromBundle(const WeaponAssetsMap& map);
    };

    /// Builds the map. Of two assets with one name the later counts.
    void Init();
    void OnLoad() override { Init(); }

    /// The weapon of that name, else the first whose name contains it, else null. Case doesn't count.
    WeaponAsset* GetFromName(const std::string& name) const;
    static std::string GetKey(const WeaponAsset& asset);
    std::vector<std::string> GetKeys() const;
    /// Each weapon's name and tuning.
    ConfigContainers GetData() const;

    ConfigActualizeResult Actualize(const KeyObjectFactory&) override { return {"0"}; }
    ConfigContainers GetPackableContainers() override { return GetData(); }

private:
    std::vector<Handle<WeaponAsset>> assets;

    OrderedMap<std::string, Handle<WeaponAsset>> map;  ///< by the name in lower case
};

}  // namespace Vrumble::WeaponSystem
