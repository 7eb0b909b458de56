#pragma once

#include <string>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"
#include "vehicles/driving/ArcadeCarEngine.h"
#include "vehicles/driving/Rider.h"
#include "vehicles/physics/SimpleCarModel.h"
#include "vehicles/stats/ArcadeCarStats.h"

namespace Vrumble {

/// Notes what it is told.
class NotingView final : public Component, public IVehicleView {
    REFLECT_CLASS(NotingView, BASES(Component))
public:
    void Connect(VehiclePhysicalModel&) override { notes.push_back("connect"); }
    void Disconnect() override { notes.push_back("disconnect"); }
    void OnLaunch() override { notes.push_back("launch"); }
    void OnStop() override { notes.push_back("stop"); }
    void OnCrash(const DamageSource&) override { notes.push_back("crash"); }

    std::vector<std::string> notes;
};

/// The game's own car under a driver who does as the test says.
struct DrivenCar {
    explicit DrivenCar(const ArcadeCarStats& stats = {}, Vector3 position = {}, Quaternion rotation = {})
        : model(*Instantiate(*Assets::Load<SceneObject>("Prefabs/Cars/Model"), Placement(position, rotation))
                     ->Get<SimpleCarModel>()) {
        model.Chassis()->Init(stats.chassis);
        auto ownEngine = std::make_unique<ArcadeCarEngine>(stats.engine, model);
        engine = ownEngine.get();
        view = SceneObject::Create("view", &model.GetTransform())->Add<NotingView>();
        vehicle = &VehicleController::Create({.representation = {"Test", &model, view},
                                              .hull = std::make_unique<SimpleHull>(stats.hull),
                                              .engine = std::move(ownEngine)});
    }

    /// Starts it if need be. From now on the driver does this.
    void Drive(DrivingInput value) const {
        *input = value;
        if (!vehicle->Get<Rider>()) Rider::Create(*vehicle, [input = input] { return *input; });
        if (!vehicle->GetEngine().IsRunning()) vehicle->Launch();
    }

    /// In its own axes.
    Vector3 Velocity() const { return model.GetTransform().DirectionToLocal(model.GetBody()->Velocity()); }

    std::shared_ptr<DrivingInput> input = std::make_shared<DrivingInput>();
    SimpleCarModel& model;
    ArcadeCarEngine* engine = nullptr;
    NotingView* view = nullptr;
    VehicleController* vehicle = nullptr;
};

}  // namespace Vrumble
