/*
 * Starts a ride at the tutorial's handling step and checks that police stay away until the player
 * has steered both ways. The constructor presses Go and armours the car so that it outlasts the
 * waiting.
 */
#include "engine/input/InputQueue.h"
#include "ride/RideSceneTest.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {
namespace {

class FirstRideTest : public RideSceneTest {
protected:
    FirstRideTest() : RideSceneTest(TutorialSystem::TutorialStep::Handling) {
        StepSeconds(0.5);
        ride->OnGoClicked();
        ride->CurrentCar()->Hull().IncreaseArmor(1e6);
    }

    void Steer(Key key) {
        InputQueue::PressKey(key);
        StepSeconds(2.5);
        InputQueue::ReleaseKey(key);
    }
    static bool HasPolice() { return !VehicleRegistry::GetGroup(CarGroup::Cop).empty(); }
};

TEST_F(FirstRideTest, PoliceComeWhenThePlayerCanSteer) {
    StepSeconds(30);
    EXPECT_FALSE(HasPolice());
    Steer(Key::Left);
    Steer(Key::Right);
    // Stops at the first cop, or gives up after 1200 frames, which are 20 seconds.
    for (int frame = 0; frame < 20 * 60 && !HasPolice(); ++frame) Step();
    EXPECT_TRUE(HasPolice());
}

}  // namespace
}  // namespace Vrumble
