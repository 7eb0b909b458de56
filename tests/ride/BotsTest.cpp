/*
 * Checks the bots' names for number, uniqueness, forbidden words and length, and then the search
 * for a place outside the camera's view. The second part needs a camera in the scene and one step
 * before the locator is asked.
 */
#include <gmock/gmock.h>

#include <set>

#include "GameTest.h"
#include "app/profile/PlayerNames.h"
#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"
#include "ride/Locator.h"
#include "scoring/bots/FakePlayersService.h"

namespace Vrumble {
namespace {

class BotsTest : public GameTest {};

TEST_F(BotsTest, EachHasADecentNameOfItsOwn) {
    const std::vector<std::string>& names = FakePlayersService::Instance().Names();
    EXPECT_GE(names.size(), 300u);
    EXPECT_EQ(std::set<std::string>(names.begin(), names.end()).size(), names.size());
    for (const std::string& name : names) {
        EXPECT_FALSE(PlayerNames::IsForbidden(name)) << name;
        EXPECT_LE(name.size(), 16u) << name;
    }
}

TEST_F(BotsTest, AreFoundAPlaceOutOfSight) {
    Instantiate(*Assets::Load<SceneObject>("Prefabs/Ride/Camera"));
    auto* locator = SceneObject::Create("locator")->Add<Locator>();
    Step();
    // With no points added the locator still gives an answer, here at z = -50.
    EXPECT_EQ(locator->GetNearestInvisiblePoint(), Vector3(0, 0, -50));
    locator->AddLocalPoints({{40, 0, 0}, {2, 0, 0}});
    EXPECT_EQ(locator->GetNearestInvisiblePoint(), Vector3(40, 0, 0)) << "the nearest that the player doesn't see";
    const std::vector<Vector3> places = locator->GetAvailablePoints();
    EXPECT_EQ(places.size(), 5u);
    for (const Vector3 place : places) EXPECT_LT(Distance(place, {40, 0, 0}), 10);

    // The points are local to the locator: its move to x = 40 takes {2, 0, 0} to 42 and {40, 0, 0}
    // to 80, so the nearer one is now out of sight and wins.
    locator->GetTransform().SetPosition({40, 0, 0});
    EXPECT_EQ(locator->GetNearestInvisiblePoint(), Vector3(42, 0, 0));
}

}  // namespace
}  // namespace Vrumble
