#include "legacy/scene/Referee.h"

#include "engine/graphics/Shape.h"
#include "engine/scene/SceneObject.h"
#include "legacy/Controller.h"
#include "legacy/cars/Car_old.h"
#include "legacy/missions/MissionManager_legacy.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(Referee, BASES(Component))

namespace {

constexpr float UntilTheSceneEnds = 1e9f;  ///< seconds

}  // namespace

void Referee::OnCreate() {
    Own(Controller::OnGameStateChanged().Subscribe([](bool) { OnGameStateChanged(); }));
    Own(Car_old::Crashed().Subscribe(&OnCrashed));
}

void Referee::OnFrame() {
    Car_old* player = Car_old::Player();
    const bool isSafe = Controller::IsTutorial() || Controller::GameState() != Controller::GameStates::Game;
    if (player && isSafe && !player->IsInvincible()) player->ShieldUp(UntilTheSceneEnds);
}

void Referee::OnGameStateChanged() {
    Car_old* player = Car_old::Player();
    if (!player) return;
    if (Controller::GameState() == Controller::GameStates::Game) {
        if (!Controller::IsTutorial()) player->ShieldDown();
        player->SetSteerInput(0);
    } else if (Controller::GameState() == Controller::GameStates::GameOver) {
        player->SetSteerInput(0);
        player->Stop(UntilTheSceneEnds);
    }
}

void Referee::OnCrashed(Car_old& car) {
    if (Controller::GameState() != Controller::GameStates::Game) return;
    if (car.IsPlayer()) {
        car.ShowCrash();
        car.Hull().Get<Shape>()->SetWreck(true);
        if (CameraScript* camera = CameraScript::Instance()) camera->Shake();
        return Controller::Instance()->GameOver(false);
    }
    ++Controller::Counted().destroyed;
    Controller::AddCombo();
    if (auto* missions = MissionManager_legacy::Instance()) missions->Increment(MissionData_legacy::Types::Destroy);
}

}  // namespace Vrumble::Legacy
