#pragma once

#include <gmock/gmock.h>

#include "FirstGameThumb.h"
#include "GameTest.h"
#include "core/physics/LayerTable.h"
#include "engine/assets/Assets.h"
#include "engine/platform/Console.h"
#include "engine/ui/Text.h"
#include "legacy/Controller.h"
#include "legacy/cars/AI.h"
#include "legacy/missions/MissionManager_legacy.h"
#include "legacy/save/SaveLoad.h"
#include "legacy/scene/ChaserSpawner.h"

namespace Vrumble::Legacy {

/// The scene of the first game, for a player who is past its tutorial. An error on the console fails the test.
class FirstGameTest : public GameTest {
protected:
    using States = Controller::GameStates;
    static constexpr int SceneIndex = 9;

    FirstGameTest() {
        Physics::SetLayers(LayerTable());
        SaveLoad::GetProfile().first = false;
        listening.Add(Console::Written().Subscribe([](const Console::Message& message) {
            EXPECT_THAT(message.type, testing::AnyOf(LogType::Log, LogType::Warning)) << message.text << message.trace;
        }));
    }
    ~FirstGameTest() override { Scenes::CloseAll(); }

    /// With the stored values as the test has set them.
    void Load() {
        SaveLoad::SaveProfile();
        SaveLoad::SaveProgress();
        Scenes::Load(SceneIndex);
        Step(2);
    }
    /// A game on an endless empty floor, with a mission that nothing completes and no chasers or pickups of its own.
    void PlayAlone(int car = 0) {
        SaveLoad::GetProgress().cars.assign(12, true);
        SaveLoad::GetProgress().carIndex = car;
        Load();
        for (const char* name : {"World", "Rules"})
            for (Component* component : Find(name).Components())
                if (component->GetType().name != "Referee") component->SetEnabled(false);
        Find("World").SetActive(false);
        Place("Sectors/Ground", {}).GetTransform().SetLocalScale({40, 1, 40});
        Destroy(&MissionManager_legacy::Instance()->Owner());
        Step();
        Game().StartGame();
    }

    static Controller& Game() { return *Controller::Instance(); }
    static Car_old& Driven() { return *Car_old::Player(); }
    static SceneObject& Find(const std::string& name) {
        for (Transform* place : Scenes::FindAll<Transform>(true))
            if (place->Name() == name) return place->Owner();
        throw std::out_of_range(name);
    }
    static int CountNamed(const std::string& name) {
        return int(std::ranges::count(Scenes::FindAll<Transform>(), name, &Transform::Name));
    }
    static std::string Reads(const std::string& label) { return Find(label).Get<Text>()->GetText(); }
    static SceneObject& Place(const std::string& name, Vector3 position) {
        return *Instantiate(*Assets::Load<SceneObject>("Prefabs/First Game/" + name), Placement(position));
    }
    static Handle<Car_old> Chaser(Vector3 position, const std::string& kind = "Patrol") {
        SceneObject& car = Place("Chasers/" + kind, position);
        car.Get<AI>()->Init(0, &Driven());
        return car.Get<Car_old>();
    }

    FirstGameThumb thumb;
    DisposableSet listening;
};

}  // namespace Vrumble::Legacy
