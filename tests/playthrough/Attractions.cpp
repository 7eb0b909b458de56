#include <algorithm>
#include <cmath>
#include <functional>
#include <string>

#include "Player.h"
#include "Tour.h"
#include "carlogic/Rider.h"
#include "core/commands/GlobalCommands.h"
#include "engine/assets/Assets.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Error.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "ride/police/ArcadeCopAsset.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/camera/CameraScript.h"
#include "world/materials/MaterialSwitcher.h"
#include "world/props/forces/Donut.h"
#include "world/props/forces/InitForce.h"
#include "world/props/motion/Mover.h"
#include "world/props/touch/Paint.h"

namespace {

namespace V = Vrumble;

struct AttractionVisit {
    std::string name;
    std::string sector;  ///< below "Prefabs/Sectors/"
    float lane;          ///< m east of the sector's middle: driving north there leads through it
    /// Asked each frame, with the patrol that follows the player, or null when that is gone.
    std::function<bool(V::VehicleController*)> isActing;
};

template <class T>
bool IsAnyAbove(float height) {
    return std::ranges::any_of(Engine::Scenes::FindAll<T>(),
                               [&](T* each) { return each->GetTransform().Position().y > height; });
}

bool IsPaintSplashing(V::VehicleController*) {
    return std::ranges::any_of(Engine::Scenes::FindAll<V::Paint>(),
                               [](V::Paint* paint) { return paint->Get<Engine::AudioSource>()->IsPlaying(); });
}

bool IsDoughnutRolling(V::VehicleController*) {
    auto* doughnut = Engine::Scenes::FindFirst<V::Donut>();
    return doughnut && std::abs(doughnut->GetTransform().Position().z) > 6;
}

bool IsKeySounding(V::VehicleController*) {
    return std::ranges::any_of(Engine::Scenes::FindAll<V::MaterialSwitcher>(),
                               [](V::MaterialSwitcher* key) { return key->Get<Engine::AudioSource>()->IsPlaying(); });
}

/// Puts the sector into a straight street under a camera that stands still.
void SetUpAttractionStreet(Player& player, const std::string& sector) {
    const auto place = [](const std::string& path, float z) {
        Instantiate(*Engine::Assets::Load<Engine::SceneObject>(path), Engine::Vector3(0, 0, z));
    };
    player.Show({"Light/Day", "Prefabs/Sectors/" + sector});
    for (const float z : {-45.f, -30.f, -15.f, 15.f, 30.f, 45.f, 60.f, 75.f, 90.f})
        place(sector.starts_with("Downtown") ? "Prefabs/Sectors/Bases/City Road" : "Prefabs/Sectors/Bases/Suburb Road",
              z);
    place("Prefabs/Ride/Camera", 0);
}

/// The player leads a patrol through each attraction, which has to rest before they come and to act afterwards.
/// None may wreck the player.
void VisitAttractions(Player& player) {
    using Cop = V::VehicleController*;
    const AttractionVisit visits[] = {
        {"paint", "Downtown/Painters", 2, IsPaintSplashing},
        {"doughnut", "Downtown/Doughnut Parade", -1.5f, IsDoughnutRolling},
        {"balloons", "Suburb/Street Fair", 3, [](Cop) { return IsAnyAbove<V::Common::Mover>(6); }},
        {"keys", "Suburb/Street Fair", -1.8f, IsKeySounding},
        {"balls", "Suburb/Toy Sale", 2.2f, [](Cop) { return IsAnyAbove<V::ObsoleteStuff::InitForce>(3.2f); }},
        {"magnet", "Downtown/Scrap Gantry", 0, [](Cop cop) { return cop && cop->GetTransform().Position().y > 1.5f; }},
        {"storm", "Downtown/Substation", 2, [](Cop cop) { return !V::CarExtensions::IsInGame(cop); }},
    };
    V::GlobalCommands::ShakeCamera().SetExecutor([] {});
    std::string failed;
    for (const auto& [name, sector, lane, isActing] : visits) {
        SetUpAttractionStreet(player, sector);
        player.Wait(0.6).Picture(name + "-0").Drive("Juggernaut", {lane, 0, -16}, 0);
        Engine::Scenes::FindFirst<V::CameraScript>()->SetEnabled(false);
        Engine::Scenes::FindFirst<V::CameraScript>()->GetTransform().SetPosition({});
        const Engine::Handle<V::VehicleController> cop =
            &Engine::Assets::Load<V::ArcadeCopAsset>("Cars/Police/Patrol")
                 ->CreateVehicle({.place = {Engine::Vector3(lane, 0, -30), Engine::Quaternion()}});
        V::VehicleRegistry::TryRegisterVehicle(*cop, V::CarGroup::Cop);
        V::RiderExtensions::CreateRider(*cop, [] { return V::DrivingInput::CreateForward(0); });
        cop->Launch();
        for (V::VehicleController* car : {V::VehicleRegistry::CurrentPlayer(), cop.Get()}) {
            car->GetEngine().SetMaxSpeed(15);
            car->GetBody()->SetVelocity({0, 0, 15});
        }
        const bool rested = !isActing(cop);
        bool acted = false;
        for (int frame = 1; frame <= 5 * 60; ++frame) {
            player.Wait(1.0 / 60);
            if (!acted && isActing(cop)) {
                acted = true;
                player.Picture(name + "-acting");
            }
            if (frame == 95 || frame == 135 || frame == 200) player.Picture(name + "-" + std::to_string(frame));
        }
        if (!rested || !acted || !V::CarExtensions::IsInGame(V::VehicleRegistry::CurrentPlayer())) failed += " " + name;
    }
    if (!failed.empty()) throw Engine::InvalidOperationError("attractions that don't act as they should:" + failed);
}

const Tour attractionsTour("attractions", VisitAttractions);

}  // namespace
