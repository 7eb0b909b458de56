/*
 * Builds a player vehicle in code for tests that need a moving or crashed car. One scene object
 * carries the body, the model and the view, and the controller made from them is registered as the
 * player's.
 */
#pragma once

#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"
#include "vehicles/driving/SimplePhysicsEngine.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "vehicles/view/WheeledVehicleView.h"

/// The player's car, floating along at half its speed.
class FakeCar final {
public:
    FakeCar() {
        using namespace Vrumble;
        SceneObject& object = *SceneObject::Create("car");
        body = object.Add<Body>();
        // Gravity would add a falling speed to the velocity that SetSpeed gives.
        body->SetUsesGravity(false);
        auto* model = object.Add<VehiclePhysicalModel>();
        vehicle = &VehicleController::Create({.representation = {"Fake", model, object.Add<WheeledVehicleView>()},
                                              .hull = std::make_unique<SimpleHull>(HullStats()),
                                              .engine = std::make_unique<SimplePhysicsEngine>(
                                                  SimplePhysicsEngine::EngineStats{.maxSpeed = 10}, *model)});
        VehicleRegistry::RegisterPlayer(vehicle);
        // SetSpeed goes through both handles, so body and vehicle have to be set by now.
        SetSpeed(0.5f);
    }

    /// Takes the speed as a part of its maximum.
    void SetSpeed(float value) const { body->SetVelocity({0, 0, value * vehicle->GetEngine().MaxSpeed()}); }
    void Crash() const { vehicle->Crash({}); }

private:
    Engine::Handle<Engine::Body> body;
    Engine::Handle<Vrumble::VehicleController> vehicle;
};
