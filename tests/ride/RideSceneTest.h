#pragma once

#include <gmock/gmock.h>

#include "GameTest.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "app/start/Wiring.h"
#include "core/names/Literals.h"
#include "core/physics/LayerTable.h"
#include "engine/math/Random.h"
#include "engine/physics/Physics.h"
#include "ride/flow/GameService.h"
#include "scoring/sheets/Score.h"
#include "scoring/tutorial/Tutorial.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

/// The scene of a ride as players get it, with a car that waits for Go.
class RideSceneTest : public GameTest {
protected:
    explicit RideSceneTest(TutorialSystem::TutorialStep step = TutorialSystem::TutorialStep::End) {
        Profile::SetTutorialStep(int(step));
        Tutorial::Flags::Show::SetPowerupTip(false);  // it would stop the ride at the first pickup
        Tutorial::Flags::Show::SetWeaponTip(false);
        Physics::SetLayers(LayerTable());
        Wiring::Connect();
        Random::Shared() = Random(1);
        Scenes::Load(Literals::SCENE::SURVIVAL.index);
        Step();
        ride = Scenes::FindFirst<GameService>();
    }
    ~RideSceneTest() override { Scenes::CloseAll(); }

    void Wreck() { ride->CurrentCar()->Crash(DamageSource::FromName("test")); }

    static std::int64_t Counted(const ScoreSystem::ScoreType& type) { return ScoreSystem::Score::GetCurrent(type); }

    GameService* ride = nullptr;
};

}  // namespace Vrumble
