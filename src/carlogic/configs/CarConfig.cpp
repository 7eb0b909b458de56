/*
 * Captures the tuning of a two-axle car part by part, applies it in the same way, and loads the
 * built-in one for a model. The values come from the running engine and the chassis, so the car
 * needs both before a capture or an apply.
 */
#include "carlogic/configs/CarConfig.h"

#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/cars/CarMetaInfo.h"
#include "carlogic/cars/Car_2axle_OldEngine.h"
#include "carlogic/configs/ConfigExtensions.h"
#include "carlogic/wheels/Chassis.h"
#include "core/logs/Log.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(CarConfig, FIELDS(level, hull, rigidbody, engine, chassis))

CarConfig CarConfig::Capture(const Car_2axle_OldEngine& car) {
    CarConfig config;
    config.hull = car.GetOldHull().Stats();
    config.rigidbody = RigidbodyConfig::Capture(car);
    config.engine = OldEngineConfig::Capture(car.EngineStats());
    config.chassis = BiaxialChassisConfig::Capture(*car.GetChassis());
    return config;
}

void CarConfig::Apply(Car_2axle_OldEngine& car) const {
    // This replaces integrity and armour but not the damage already taken, so a damaged car is not
    // repaired by it.
    car.GetOldHull().SetStats(hull);
    rigidbody.Apply(car);
    engine.Apply(car.EngineStats());
    chassis.Apply(*car.GetChassis());
}

std::optional<CarConfig> CarConfig::GetFromResources(const CarBehaviour& car) {
    std::optional<CarConfig> config;
    // The assignment happens only after `LoadJson` has returned, so a text that raises DataError
    // leaves `config` empty.
    ConfigExtensions::TryParseResource(car.ModelName(), [&](const std::string& text) { config = LoadJson(text); });
    return config;
}

void CarConfig::TryApplyFromResources(Car_2axle_OldEngine& car) {
    const std::optional<CarConfig> config = GetFromResources(car);
    if (!config) return;
    Log::Console("config diffs: " + car.GetConfig().GetDifferencesInfo(*config), true);
    car.ApplyConfig(*config);
    // The upgrade comes last, because applying the configuration overwrites the hull and engine
    // values.
    if (auto* info = car.Get<CarMetaInfo>()) info->ActualizeUpgrade();
}

}  // namespace Vrumble
