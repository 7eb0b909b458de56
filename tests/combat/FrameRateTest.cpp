/*
 * Measures pushes, damage and flight at 60 frames a second and again at 30 and 120, and expects
 * nearly the same numbers. Each measurement builds its own objects, runs for a fixed time and
 * destroys them at once, so the next one starts on an empty plane.
 */
#include <functional>

#include "combat/CarsOnAPlaneTest.h"
#include "combat/explosions/ExplosionDamager.h"
#include "combat/weapons/projectiles/Projectile.h"
#include "engine/time/Time.h"

namespace Vrumble {
namespace {

/// What pushes, flies and hurts over some time does the same in many short frames as in few long ones.
class FrameRateTest : public CarsOnAPlaneTest {
protected:
    // The half rounds to the nearest whole number of frames, as the conversion alone would cut
    // off. Half a second is 15 steps at 30 frames a second and 60 at 120.
    void RunFor(double seconds) { Step(int(seconds * rate + 0.5), 1.0 / rate); }

    /// How fast a police car is after a second beside something that pushes.
    float Pushed(const std::string& by, float distance) {
        SceneObject& pusher = Place(by);
        VehicleController& cop = MakeCop({distance, 0, 0});
        RunFor(0.5);
        const float speed = cop.GetBody()->Velocity().Length();
        DestroyNow(&cop.Owner());
        DestroyNow(&pusher);
        return speed;
    }
    float HurtByWave() {
        SceneObject& wave = *SceneObject::Create("Wave");
        VehicleController& cop = MakeCop({2, 0, 0});
        wave.Add<ExplosionDamager>()->Init(0.5f, 6, 0, 60).Explode();
        RunFor(1);
        const float damage = cop.Hull().TakedDamage();
        DestroyNow(&cop.Owner());
        DestroyNow(&wave);
        return damage;
    }
    float Flown(const std::string& projectile) {
        SceneObject& shot = Place("Weapons/Projectiles/" + projectile, {0, 5, 0});
        auto* flight = shot.Get<WeaponSystem::Projectile>();
        flight->Init();
        flight->Launch({0, 5, 100});
        RunFor(0.5);
        const float way = shot.GetTransform().Position().z;
        DestroyNow(&shot);
        return way;
    }

    int rate = 60;  ///< frames a second
};

TEST_F(FrameRateTest, ChangesNoPushAndNoFlight) {
    const std::pair<const char*, std::function<float()>> cases[] = {
        {"fan", [this] { return Pushed("Hazards/Fan", 0); }},
        {"force field", [this] { return Pushed("Abilities/ForceField", 3); }},
        {"shock wave", [this] { return HurtByWave(); }},
        {"rocket", [this] { return Flown("Rocket"); }},
        {"shell", [this] { return Flown("Shell"); }},
    };
    for (const auto& [name, measure] : cases) {
        // Needed for each case, since the loop below leaves the rate at 150.
        rate = 60;
        const float usual = measure();
        // Without a real effect the comparison would pass with zeros.
        EXPECT_GT(usual, 1) << name;
        // Steps from 30 to 120 and leaves out 60, which is the measure for both, with 2 percent
        // allowed.
        for (rate = 30; rate <= 120; rate += 90) EXPECT_NEAR(measure(), usual, 0.02f * usual) << name << " at " << rate;
    }
}

}  // namespace
}  // namespace Vrumble
