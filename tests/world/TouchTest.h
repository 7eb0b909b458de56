#pragma once

#include <fstream>
#include <string>

#include "GameTest.h"
#include "TemporaryFolder.h"
#include "core/graphics/RideCamera.h"
#include "engine/assets/Assets.h"
#include "engine/graphics/Camera.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "ride/GameMode.h"
#include "scoring/FakeCar.h"

namespace Vrumble {

/// A ride that shows 10 m around the origin, with a police car, the player's and a crate that can run into things.
class TouchTest : public GameTest {
protected:
    TouchTest() {
        Camera& camera = *SceneObject::Create("Camera")->Add<Camera>();
        camera.SetOrthographic(true);
        camera.SetOrthographicSize(10);
        camera.GetTransform().SetPosition({0, 50, 0});
        camera.GetTransform().SetForward({0, -1, 0});
        RideCamera::SetCurrent(&camera);
        AddHull(crate);
        mode.Init();
        mode.Start();
    }

    /// Makes something written as designers write it, at that place. The game's own resources are gone from then on.
    SceneObject& Make(const std::string& json, Vector3 position = {}) {
        const std::string path = "Prefabs/Made" + std::to_string(++made);
        std::filesystem::create_directories(resources / "Prefabs");
        std::ofstream(resources / (path + ".json")) << json;
        Assets::SetRoot(resources.path);
        SceneObject& copy = *Instantiate(*Assets::Load<SceneObject>(path), position);
        Step();
        return copy;
    }

    /// Lets the body touch what is there, and go away again.
    void Touch(Vector3 place, Body& by) {
        by.GetTransform().SetPosition(place);
        Step(2);
        by.GetTransform().SetPosition({0, 100, 0});
        Step(2);
    }

    Scene* scene = Scenes::Create("Ride");
    Body& cop = AddCar();
    Body& player = AddCar();
    Body& crate = *SceneObject::Create("crate")->Add<Body>();

private:
    Body& AddCar() {
        FakeCar();
        Body& body = *VehicleRegistry::CurrentPlayer()->GetBody();
        AddHull(body);
        return body;
    }
    static void AddHull(Body& body) {
        body.SetUsesGravity(false);
        body.Owner().Add<BoxCollider>();
        // A car has more than one collider.
        SceneObject::Create("bumper", &body.GetTransform())->Add<BoxCollider>();
        body.GetTransform().SetPosition({0, 100, 0});
    }

    TemporaryFolder resources;
    GameMode::None mode;
    int made = 0;
};

}  // namespace Vrumble
