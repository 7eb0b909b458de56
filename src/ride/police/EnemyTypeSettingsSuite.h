#pragma once

#include "app/online/IConfigSettings.h"
#include "core/settings/ScriptableSettings.h"
#include "ride/police/EnemyCarsMap.h"
#include "ride/police/EnemyTypeSettings.h"

namespace Vrumble {

/// The police grow with the player: there are settings for the first missions, the next ones, and all that follow.
/// Zombies have their own.
class EnemyTypeSettingsSuite final : public ScriptableSettings<EnemyTypeSettingsSuite>, public IConfigSettings {
    DECLARE_TYPE(EnemyTypeSettingsSuite)
public:
    /// The police set of the next ride.
    EnemyTypeSettings& GetActualSettings() const;
    // Both answers depend on the current mission.
    bool IsTutorialSettingsRequired() const;
    bool IsEarlyGame() const;

    void Validate(const KeyObjectFactory& factory) const override;
    ConfigActualizeResult Actualize(const KeyObjectFactory& factory) override;
    ConfigContainers GetPackableContainers() override;

private:
    struct ConfigableNumbers {
        REFLECT_RECORD(ConfigableNumbers, FIELDS(maxTutorialMission, earlyGameMaxMission))

        int maxTutorialMission = 0;
        int earlyGameMaxMission = 0;
    };

    EnemyCarsMap enemyCarsMap;
    Handle<EnemyTypeSettings> tutorialSettings;
    int maxTutorialMission = 1;  ///< number of the first mission after the tutorial
    Handle<EnemyTypeSettings> earlySettings;
    int earlyGameMaxMission = 6;  ///< number of the first mission that is no longer early
    Handle<EnemyTypeSettings> normalSettings;
    Handle<EnemyTypeSettings> zombieSettings;  ///< when unset, zombie rides get the ordinary police
};

}  // namespace Vrumble
