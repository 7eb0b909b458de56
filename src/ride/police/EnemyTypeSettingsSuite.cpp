/*
 * Picks which police settings a ride gets, by game mode and mission number, and lets the remote
 * config replace three of the sets and the two mission thresholds. GetActualSettings reads the
 * fields on every call, so whatever Actualize has written counts from the next call on. Validate
 * parses and checks the sets without touching the suite, while Actualize writes them; both pass
 * over a key that yields no data. GetPackableContainers writes the same four keys that Actualize
 * reads, so the two must change together.
 */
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

// Registers during static initialization. Handing over a function leaves it to RemoteConfig when
// Current() is called, instead of calling it here.
const bool isRegistered = [] {
    RemoteConfig::Register([]() -> IConfigSettings& { return EnemyTypeSettingsSuite::Current(); });
    return true;
}();

}  // namespace

EnemyTypeSettings& EnemyTypeSettingsSuite::GetActualSettings() const {
    // Tested first, so the mission number doesn't matter in a zombie ride that has its own set.
    if (zombieSettings && dynamic_cast<Zombie*>(GamemodeSettings::Current().GetCurrentMode())) return *zombieSettings;
    // A mission below both thresholds counts as tutorial, so this test has to precede the early
    // one. With thresholds 1 and 6, mission 0 is tutorial, 1 to 5 are early and 6 onwards are
    // normal.
    if (IsTutorialSettingsRequired()) return *tutorialSettings;
    return IsEarlyGame() ? *earlySettings : *normalSettings;
}

bool EnemyTypeSettingsSuite::IsTutorialSettingsRequired() const {
    return MissionController::CurrentMission().Number() < maxTutorialMission;
}

bool EnemyTypeSettingsSuite::IsEarlyGame() const {
    return MissionController::CurrentMission().Number() < earlyGameMaxMission;
}

void EnemyTypeSettingsSuite::Validate(const KeyObjectFactory& factory) const {
    for (const char* key : {TutorialKey, EarlyKey, NormalKey})
        if (EnemyTypeSettings::ConfigableData data; TryGetByKey(factory, key, data)) data.CheckLimits();
}

ConfigActualizeResult EnemyTypeSettingsSuite::Actualize(const KeyObjectFactory& factory) {
    int applied = 0;
    ConfigableNumbers numbers;
    if (TryGetByKey(factory, NumbersKey, numbers)) {
        maxTutorialMission = numbers.maxTutorialMission;
        earlyGameMaxMission = numbers.earlyGameMaxMission;
        ++applied;
    }
    const auto actualize = [&](const char* key, EnemyTypeSettings& settings) {
        // Fresh for each key, so nothing read for one set can carry over into the next.
        EnemyTypeSettings::ConfigableData data;
        if (!TryGetByKey(factory, key, data)) return;
        settings.Apply(data, enemyCarsMap);
        ++applied;
    };
    actualize(TutorialKey, *tutorialSettings);
    actualize(EarlyKey, *earlySettings);
    actualize(NormalKey, *normalSettings);
    return {Format("Actualized {0} configs in enemy types suite", applied)};
}

ConfigContainers EnemyTypeSettingsSuite::GetPackableContainers() {
    return {{NumbersKey, Serializers::JsonPlain(ConfigableNumbers{maxTutorialMission, earlyGameMaxMission})},
            {TutorialKey, Serializers::JsonPlain(tutorialSettings->GetConfigableData())},
            {EarlyKey, Serializers::JsonPlain(earlySettings->GetConfigableData())},
            {NormalKey, Serializers::JsonPlain(normalSettings->GetConfigableData())}};
}

}  // namespace Vrumble
