#pragma once

#include <cmath>
#include <memory>
#include <string>
#include <vector>

#include "carlogic/Rider.h"
#include "engine/assets/Assets.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/assets/ArcadeCarAsset.h"
#include "vehicles/driving/ArcadeCarEngine.h"
#include "vehicles/physics/SimpleCarModel.h"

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

/// A car under a driver who does as the test says.
struct DrivenCar {
    explicit DrivenCar(VehicleController& car)
        : vehicle(&car),
          model(static_cast<SimpleCarModel&>(*car.PhysicalModel())),
          engine(static_cast<ArcadeCarEngine&>(car.GetEngine())) {}
    /// Makes a car with every value at its default, and a NotingView.
    explicit DrivenCar(Vector3 position = {}) : DrivenCar(MakePlain(position)) {}

    /// Starts it if need be. From now on the driver does this.
    void Drive(DrivingInput value) const {
        *input = value;
        if (!vehicle->Get<Rider>()) RiderExtensions::CreateRider(*vehicle, [input = input] { return *input; });
        if (!engine.IsRunning()) vehicle->Launch();
    }

    /// The velocity in the car's own axes.
    Vector3 Velocity() const { return model.GetTransform().DirectionToLocal(model.GetBody()->Velocity()); }
    /// The angle from where the car points to where it goes, in degrees to the right.
    float DriftAngle() const { return std::atan2(Velocity().x, Velocity().z) * 57.2958f; }
    const std::vector<std::string>& Notes() const { return dynamic_cast<NotingView&>(*vehicle->View()).notes; }

    std::shared_ptr<DrivingInput> input = std::make_shared<DrivingInput>();
    VehicleController* vehicle;
    SimpleCarModel& model;
    ArcadeCarEngine& engine;

private:
    static VehicleController& MakePlain(Vector3 position) {
        auto& body = *Instantiate(*Assets::Load<SceneObject>("Prefabs/Cars/Model"), Placement(position));
        auto& model = *body.Get<SimpleCarModel>();
        model.Chassis()->Init({});
        return VehicleController::Create(
            {.representation = {"Plain", &model, SceneObject::Create("view", &body.GetTransform())->Add<NotingView>()},
             .hull = std::make_unique<SimpleHull>(HullStats()),
             .engine = std::make_unique<ArcadeCarEngine>(ArcadeEngineStats(), model)});
    }
};

}  // namespace Vrumble
