/*
 * Goes up to 200 times through the menu and into a ride, then compares listeners, transforms and
 * held memory in the last round with those of round 40.
 */
#include <cstddef>

#include "HeldMemory.h"
#include "app/profile/Profile.h"
#include "core/names/Literals.h"
#include "economy/garage/Garage.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "ride/flow/GameService.h"
#include "scoring/missions/MissionController.h"
#include "ui/menu/MenuTest.h"

namespace Vrumble {
namespace {

using LongMenuTest = MenuTest;

TEST_F(LongMenuTest, RoundsOfMenuAndRideLeaveNothingBehind) {
    const auto listeners = [] {
        return Money::OnMoneyChanged().Count() + Garage::CarOpened().Count() + Garage::SkinObtained().Count() +
               MissionController::RewardGained().Count() + MissionController::MissionAssigned().Count() +
               Profile::OnAvatarChanged().Count();
    };
    double memory = 0;
    std::size_t listenersBefore = 0, objects = 0;
    // A failed check ends the loop after its round.
    for (int round = 1; round <= 200 && !HasFailure(); ++round) {
        OpenMenu();
        // Measured from round 40 on, so what is made once in earlier rounds and kept doesn't
        // count. Both measurements follow OpenMenu and thus see the same scene.
        if (round == 40)
            memory = HeldMemory(), listenersBefore = listeners(), objects = Scenes::FindAll<Transform>().size();
        if (round == 200) {
            EXPECT_EQ(listeners(), listenersBefore);
            EXPECT_EQ(Scenes::FindAll<Transform>().size(), objects);
            // Half a megabyte is a table that has doubled.
            EXPECT_LT((HeldMemory() - memory) / 160, 4000) << "bytes for each round";
        }
        for (const char* button : {"Next", "Previous", "Level", "Back", "Modes", "Home", "Workshop", "Next skin"})
            Press(button);

        Scenes::Load(Literals::SCENE::SURVIVAL.index);
        Step(5);
        // Refilled in each round, so that the ride never fails to start for want of fuel.
        Wealth::Total().GetFuel().SetDefaultValue();
        Scenes::FindFirst<GameService>()->OnGoClicked();
        Step(30);
    }
}

}  // namespace

}  // namespace Vrumble
