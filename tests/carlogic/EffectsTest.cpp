/*
 * Checks that an effect shows its object for a set time and announces its end once for each timed
 * activation.
 */
#include "GameTest.h"
#include "core/effects/ActiveStateEffect.h"
#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"

using namespace Vrumble;

class ActivableEffectTest : public GameTest {
protected:
    ActivableEffectTest() {
        effect.Deactivated().Subscribe([this] { ++ends; }).KeepForever();
    }

    SceneObject& object = *SceneObject::Create("flash");
    ActiveStateEffect& effect = *object.Add<ActiveStateEffect>();
    int ends = 0;
};

TEST_F(ActivableEffectTest, EndsAfterItsTimeHoweverOftenItIsAskedFor) {
    object.SetActive(false);
    effect.Activate(1);
    EXPECT_TRUE(object.IsActive());
    StepSeconds(0.5);
    // Asking again while it runs does not prolong it: after 0.5 + 0.6 s the first second is over
    // and the object is off.
    effect.Activate(2);
    StepSeconds(0.6);
    EXPECT_FALSE(object.IsActive());
    EXPECT_EQ(ends, 1);

    effect.Activate(1);
    StepSeconds(0.5);
    object.SetActive(false);
    EXPECT_FALSE(effect.IsActivated());
    // Without a time it stays on.
    effect.Activate();
    StepSeconds(2);
    EXPECT_TRUE(effect.IsActivated()) << "the timer before has ended with its own activation";
    EXPECT_EQ(ends, 2);
}
