/*
 * Checks how IntegrityPresentorProvider lends health bars to cars and what the bars show. Register
 * gives a car its bar and the same one when asked again; a crash, ReturnToPool or the end of the
 * car frees the bar for the next. A bar out of use stays alive with an alpha of 0, which is how
 * the tests tell it from a used one.
 */
#include "engine/assets/Assets.h"
#include "engine/physics/Body.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiTest.h"
#include "ui/framework/bars/SliderProgressbar.h"
#include "ui/ride/health/CarIntegrityPresenter.h"
#include "ui/ride/health/IntegrityPresentorProvider.h"
#include "vehicles/DrivenCar.h"
#include "vehicles/damage/DamageProfile.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {
namespace {

class HealthBarsTest : public UiTest {
protected:
    // The actual profile is static, so the default is put back here; otherwise the segment rules
    // of one test would reach the next.
    ~HealthBarsTest() override { DamageProfile::SetActualProfile(DamageProfile()); }

    static float Alpha(const CarIntegrityPresenter& bar) { return bar.Get<CanvasGroup>()->Alpha(); }
    static const SliderProgressbar& Value(const CarIntegrityPresenter& bar) {
        return *bar.GetInChildren<SliderProgressbar>();
    }

    IntegrityPresentorProvider& provider =
        *Instantiate(*Assets::Load<SceneObject>("Prefabs/Ride/HealthBars"))->Get<IntegrityPresentorProvider>();
};

TEST_F(HealthBarsTest, ABarBelongsToOneCarUntilThatIsWrecked) {
    DrivenCar first({0, 1, 0}), second({20, 1, 0});
    CarIntegrityPresenter* bar = provider.Register(*first.vehicle).presenter;
    ASSERT_TRUE(bar);
    EXPECT_EQ(provider.Register(*first.vehicle).presenter, bar);
    EXPECT_EQ(Value(*bar).MaxValue(), first.vehicle->Hull().Integrity());
    Step();
    EXPECT_NEAR(bar->GetTransform().Position().x, 0, 0.5f);

    // A wreck loses its bar within the call, without waiting for a frame, and gets no new one.
    first.vehicle->Crash({});
    EXPECT_EQ(Alpha(*bar), 0);
    EXPECT_FALSE(provider.Register(*first.vehicle).presenter);
    EXPECT_EQ(provider.Register(*second.vehicle).presenter, bar) << "it is used again";
    EXPECT_EQ(Alpha(*bar), 1);

    provider.ReturnToPool(*bar);
    EXPECT_EQ(Alpha(*bar), 0);
    EXPECT_EQ(provider.Register(*second.vehicle).presenter, bar) << "the car had none any more";

    // Here the car goes without a crash, so the provider gets two frames to find out.
    Destroy(&second.vehicle->Owner());
    Step(2);
    EXPECT_EQ(Alpha(*bar), 0);
    // The call also takes the bar: the first gets the one just freed, the second has to get
    // another.
    EXPECT_EQ(&provider.GetFreePresenter(), bar);
    EXPECT_NE(&provider.GetFreePresenter(), bar) << "nobody gets it twice";
}

TEST_F(HealthBarsTest, CountsInSegmentsWhereDamageDoes) {
    DamageProfile rules;
    rules.segmentPolicy = SegmentPolicy::OnlyShow;
    rules.integrityPerSegment = 25;
    DamageProfile::SetActualProfile(rules);
    DrivenCar car({0, 1, 0});
    const CarIntegrityPresenter& bar = *provider.Register(*car.vehicle).presenter;
    const float whole = car.vehicle->Hull().Integrity();
    // Segments are rounded up, so a last broken one still counts: 30 points left would be 30 / 25
    // = 1.2, shown as 2.
    EXPECT_EQ(Value(bar).MaxValue(), std::ceil(whole / 25));
    car.vehicle->TakeDamage(Damage{.amount = 70});
    EXPECT_EQ(Value(bar).Value(), std::ceil(car.vehicle->Hull().IntegrityRemains() / 25));
    EXPECT_LT(Value(bar).Value(), Value(bar).MaxValue());
}

TEST_F(HealthBarsTest, PoliceGetTheirsWhenTheyAreHurt) {
    DrivenCar cop({0, 1, 0});
    VehicleRegistry::TryRegisterVehicle(*cop.vehicle, CarGroup::Cop);
    IntegrityPresentorProvider::PresenterWithLeash bar;
    Step();
    // The test doesn't call Register for police. The bar has to come by itself in the frame after
    // the damage, and is looked up by the car's body.
    EXPECT_FALSE(provider.TryGetRegisteredPresenter(*cop.vehicle->GetBody(), bar));
    cop.vehicle->TakeDamage(Damage{.amount = 70});
    Step();
    EXPECT_TRUE(provider.TryGetRegisteredPresenter(*cop.vehicle->GetBody(), bar));
    cop.vehicle->Crash({});
    Step();
    EXPECT_FALSE(provider.TryGetRegisteredPresenter(*cop.vehicle->GetBody(), bar));
}

}  // namespace
}  // namespace Vrumble
