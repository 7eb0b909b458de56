#pragma once

#include <array>

#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/WheelCollider.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// A car of 1000 kg on four wheels; tests and measurements drive it.
struct TestCar {
    /// How high above the ground its object is when it stands on its springs.
    static constexpr float RideHeight = 0.79f;

    explicit TestCar(Vector3 position, Quaternion rotation = {}, int layer = 0, int wheelLayer = 0) {
        SceneObject* object = SceneObject::Create("car");
        object->SetLayer(layer);
        object->GetTransform().SetPositionAndRotation(position, rotation);
        object->Add<BoxCollider>()->SetSize({1.8f, 0.8f, 4});
        body = object->Add<Body>();
        body->SetMass(1000);
        body->SetCenterOfMass({0, -0.2f, 0});
        std::size_t count = 0;
        for (const float z : {1.3f, -1.3f}) {
            for (const float x : {-0.8f, 0.8f}) {
                SceneObject* wheel = SceneObject::Create("wheel", &object->GetTransform());
                wheel->SetLayer(wheelLayer);
                wheel->GetTransform().SetLocalPosition({x, -0.3f, z});
                wheels[count++] = wheel->Add<WheelCollider>();
            }
        }
    }

    void Drive(float torque) const {
        for (WheelCollider* wheel : wheels) wheel->SetMotorTorque(torque);
    }
    void Brake(float torque) const {
        for (WheelCollider* wheel : wheels) wheel->SetBrakeTorque(torque);
    }
    void Steer(float degrees) const {
        for (int front = 0; front < 2; ++front) wheels[front]->SetSteerAngle(degrees);
    }
    Vector3 Position() const { return body->GetTransform().Position(); }
    /// The velocity in the car's own axes.
    Vector3 Velocity() const { return body->GetTransform().DirectionToLocal(body->Velocity()); }

    Body* body = nullptr;
    std::array<WheelCollider*, 4> wheels{};  ///< front left, front right, rear left, rear right
};

}  // namespace Engine
