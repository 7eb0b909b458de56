/*
 * Applies a chosen weather to the scene: camera effect, light colour, material changes and props
 * for each generated sector. Init stores the weather first, and the other steps draw on it. What
 * has to be undone is handed to AddToThis, while props go back to their pool when their sector
 * degenerates.
 */
#include "world/weather/WeatherDispatcher.h"

#include "core/collections/RandomItem.h"
#include "core/pools/Pools.h"
#include "engine/events/Streams.h"
#include "engine/math/Random.h"
#include "world/camera/CameraScript.h"
#include "world/lights/SceneLightProvider.h"
#include "world/map/Map.h"
#include "world/map/Sector.h"
#include "world/weather/WeatherSettings.h"

namespace Vrumble {

DEFINE_TYPE(WeatherDispatcher, BASES(DisposableBehaviour))

namespace {

constinit Handle<WeatherDispatcher> instance;

/// Somewhere in the sector, turned any way.
Placement RollPlace(const Sector& sector) {
    // Whole steps with an exclusive upper bound: for a sector size of 100 each shift lies between
    // -50 and 49.
    const int half = Map::SectorSize() / 2;
    Random& random = Random::Shared();
    const Vector3 shift{float(random.Integer(-half, half)), 0, float(random.Integer(-half, half))};
    return {sector.GetTransform().Position() + shift, Quaternion::Euler(0, float(random.Integer(0, 360)), 0)};
}

}  // namespace

WeatherDispatcher& WeatherDispatcher::Instance() {
    if (!instance) instance = SceneObject::Create("WeatherDispatcher")->Add<WeatherDispatcher>();
    return *instance;
}

void WeatherDispatcher::Init() {
    Init(WeatherSettings::Current().GetRandomWeather());
}

void WeatherDispatcher::Init(const WeatherData& data) {
    // A copy, and it has to be set before AttachCameraEffect, which takes the effect from here.
    currentWeather = data;
    hasWeather = true;
    if (data.CameraEffect()) AttachCameraEffect();
    if (Light* sun = SceneLightProvider::CurrentLight()) sun->SetColor(data.SceneLightColor());
    AddToThis(data.ApplyMaterialChanges());
}

/// Attaches the effect at once, or as soon as the ride has a camera.
void WeatherDispatcher::AttachCameraEffect() {
    // Tells whether it succeeded, so it serves both as the first try and as the condition for
    // trying on.
    const auto attach = [effect = Handle<const WeatherCameraEffect>(currentWeather.CameraEffect())] {
        const auto camera = CameraScript::Instance();
        if (!camera || !effect) return false;
        Transform& rig = camera->GetTransform();
        Instantiate(*effect, {rig.Position(), Quaternion::Identity(), &rig});
        return true;
    };
    if (attach()) return;
    // The first success ends the stream, so the effect is attached once.
    AddToThis(Streams::EveryLateFrame().TakeWhile([attach](Unit) { return !attach(); }).Subscribe());
}

void WeatherDispatcher::OnSectorGenerated(Sector& sector) {
    // GetRandomItem needs something to draw from. Before Init the list is empty as well, so
    // nothing is placed.
    if (currentWeather.PropsTemplates().empty()) return;
    for (int i = WeatherData::RollSectorPropsCount(); i > 0; --i) {
        const auto& thing = GetRandomItem(currentWeather.PropsTemplates());
        const Placement place = RollPlace(sector);
        Transform* prop = Pools::Extract(thing->GetTransform(), place.position, place.rotation, &GetTransform());
        // The prop is a child of the dispatcher, not of the sector, so it has to be put back by
        // hand. The handle lets a prop that is already gone be passed over.
        sector.Degenerating()
            .Subscribe([prop = Handle<Transform>(prop)] {
                if (prop) Pools::PutBack(prop);
            })
            .KeepForever();
    }
}

}  // namespace Vrumble
