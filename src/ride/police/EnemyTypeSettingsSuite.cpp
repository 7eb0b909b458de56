#include "ride/police/EnemyTypeSettingsSuite.h"

#include "app/online/RemoteConfig.h"
#include "core/storage/Serializers.h"
#include "engine/base/Format.h"
#include "ride/GamemodeSettings.h"
#include "ride/modes/Zombie.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"

namespace Vrumble {

DEFINE_TYPE(EnemyTypeSettingsSuite, BASES(ScriptableSettings<EnemyTypeSettingsSuite>)
                                        FIELDS(enemyCarsMap, tutorialSettings, maxTutorialMission, earlySettings,
                                               earlyGameMaxMission, normalSettings, zombieSettings))

namespace {

// What the server calls them.
constexpr const char* NumbersKey = "enemies/suite_numbers";
constexpr const char* TutorialKey = "enemies/tutorial";
constexpr const char* EarlyKey = "enemies/early";
constexpr const char* NormalKey = "enemies/normal";

const bool isRegistered = [] {
    RemoteConfig::Register([]() -> IConfigSettings& { return EnemyTypeSettingsSuite::Current(); });
    return true;
}();

}  // namespace

EnemyTypeSettings& EnemyTypeSettingsSuite::GetActualSettings() const {
    if (zombieSettings && dynamic_cast<Zombie*>(GamemodeSettings::Current().GetCurrentMode())) return *zombieSettings;
    const int mission = MissionController::CurrentMission().Number();
    if (mission < maxTutorialMission) return *tutorialSettings;
    return mission < earlyGameMaxMission ? *earlySettings : *normalSettings;
}

void EnemyTypeSettingsSuite::Validate(const ConfigBundle& bundle) const {
    for (const char* key : {TutorialKey, EarlyKey, NormalKey}) {
        std::string json;
        EnemyTypeSettings::ConfigableData data;
        try {
            if (bundle.HasSettings(key + std::string(".json"), json)) data = Parsers::JsonPlain<decltype(data)>(json);
        } catch (const DataError&) {
            continue;  // `Actualize` passes over it
        }
        data.CheckLimits();
    }
}

std::string EnemyTypeSettingsSuite::Actualize() {
    int applied = 0;
    ConfigableNumbers numbers;
    if (RemoteConfig::TryGetFromBundle(NumbersKey, numbers)) {
        maxTutorialMission = numbers.maxTutorialMission;
        earlyGameMaxMission = numbers.earlyGameMaxMission;
        ++applied;
    }
    const auto actualize = [&](const char* key, EnemyTypeSettings& settings) {
        EnemyTypeSettings::ConfigableData data;
        if (!RemoteConfig::TryGetFromBundle(key, data)) return;
        settings.Apply(data, enemyCarsMap);
        ++applied;
    };
    actualize(TutorialKey, *tutorialSettings);
    actualize(EarlyKey, *earlySettings);
    actualize(NormalKey, *normalSettings);
    return Format("Actualized {0} configs in enemy types suite", applied);
}

ConfigContainers EnemyTypeSettingsSuite::GetPackableContainers() {
    return {{NumbersKey, Serializers::JsonPlain(ConfigableNumbers{maxTutorialMission, earlyGameMaxMission})},
            {TutorialKey, Serializers::JsonPlain(tutorialSettings->GetConfigableData())},
            {EarlyKey, Serializers::JsonPlain(earlySettings->GetConfigableData())},
            {NormalKey, Serializers::JsonPlain(normalSettings->GetConfigableData())}};
}

}  // namespace Vrumble
