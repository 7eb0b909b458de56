/*
 * Gives the physics tests their common ground: helpers that build boxes, crates and a floor, and a
 * destructor that clears up after each test. A box without a body stands still; MakeCrate adds a
 * body, which makes it move.
 */
#pragma once

#include <gmock/gmock.h>

#include <string>
#include <vector>

#include "GameTest.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/ICollisionReceiver.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereCollider.h"
#include "engine/time/Time.h"

namespace Engine {

/// Builds small worlds of boxes.
class PhysicsTest : public GameTest {
protected:
    /// Leaves an empty world with its usual rules.
    ~PhysicsTest() override {
        // Unloading is asked for here and carried out by the step that follows. Layers and step
        // length are global, so a test that changed them would otherwise pass them on to the next.
        for (Scene* scene : Scenes::Open()) Scenes::UnloadAsync(*scene);
        Step();
        Physics::SetLayers({});
        Time::SetPhysicsStep(1.f / 60);
    }

    static BoxCollider* MakeBox(const std::string& name, Vector3 position, Vector3 size, Transform* parent = nullptr) {
        SceneObject* object = SceneObject::Create(name, parent);
        // The position is relative to the parent, if there is one.
        object->GetTransform().SetLocalPosition(position);
        auto* box = object->Add<BoxCollider>();
        box->SetSize(size);
        return box;
    }
    static Body* MakeCrate(const std::string& name, Vector3 position, float mass = 1, Vector3 size = Vector3::One()) {
        Body* body = MakeBox(name, position, size)->Owner().Add<Body>();
        body->SetMass(mass);
        return body;
    }
    /// Makes a ground whose top is at height 0.
    static BoxCollider* MakeGround(float size = 100) { return MakeBox("ground", {0, -0.5f, 0}, {size, 1, size}); }
};

}  // namespace Engine
