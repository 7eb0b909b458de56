/*
 * Checks how CarsInGameService sorts cars by the group their handler returns, and when a car
 * leaves its group. Add puts a handler on a car, and the service has to notice it without a call
 * from the test.
 */
#include "carlogic/handlers/CarsInGameService.h"

#include <gmock/gmock.h>

#include "GameTest.h"
#include "carlogic/handlers/CarHandler.h"
#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/DrivenCar.h"

namespace Vrumble {
namespace {

using testing::ElementsAre;

template <CarGroup group>
struct HandlerOf final : CarHandler {
    REFLECT_CLASS(HandlerOf, BASES(CarHandler))
    CarGroup Group() const override { return group; }
};

class CarsInGameServiceTest : public GameTest {
protected:
    template <CarGroup group>
    static CarHandler* Add() {
        return DrivenCar().vehicle->Owner().template Add<HandlerOf<group>>();
    }

    // Built with the fixture, so the service exists before a test adds its first car.
    CarsInGameService& service = *SceneObject::Create("Ride")->Add<CarsInGameService>();
};

TEST_F(CarsInGameServiceTest, SortsCarsByWhoHasChargeOfThem) {
    // Without a player the group holds one null, so it isn't empty and its element needs a check.
    EXPECT_THAT(service.GetGroup(CarGroup::Player), ElementsAre(nullptr));
    CarHandler* const cop = Add<CarGroup::Cop>();
    CarHandler* const neutral = Add<CarGroup::Neutral>();
    CarHandler* const other = Add<CarGroup::Undefined>();
    Add<CarGroup::Player>();
    // The second player replaces the first, as the group is expected to hold just this one.
    CarHandler* const player = Add<CarGroup::Player>();
    EXPECT_THAT(service.GetGroup(CarGroup::Cop), ElementsAre(cop));
    EXPECT_THAT(service.GetGroup(CarGroup::Neutral), ElementsAre(neutral));
    EXPECT_THAT(service.GetGroup(CarGroup::Undefined), ElementsAre(other));
    EXPECT_THAT(service.GetGroup(CarGroup::Player), ElementsAre(player));
    EXPECT_THROW(service.GetGroup(CarGroup::Faker), NotImplementedError);
}

TEST_F(CarsInGameServiceTest, WrecksStayUntilTheNextCarOfTheirKind) {
    CarHandler* const first = Add<CarGroup::Cop>();
    first->Car()->Crash(DamageSource::FromName("test"));
    // A car of another group doesn't remove the wreck, but the second cop below does.
    Add<CarGroup::Neutral>();
    EXPECT_THAT(service.GetGroup(CarGroup::Cop), ElementsAre(first));
    CarHandler* const second = Add<CarGroup::Cop>();
    EXPECT_THAT(service.GetGroup(CarGroup::Cop), ElementsAre(second));
}

}  // namespace
}  // namespace Vrumble
