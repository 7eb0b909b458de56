/*
 * Checks the way of a pickup from being touched to being saved: the player's touch removes it and
 * raises an event, the ride's components add up what was collected, and a transfer or the closing
 * of the game banks it. The pickups are the game's own prefabs, so these tests mustn't call Make
 * first, which moves the asset root.
 */
#include "OnDisk.h"
#include "economy/wallet/Money.h"
#include "engine/platform/Application.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "world/TouchTest.h"
#include "world/collectibles/CollectibleBucks.h"
#include "world/collectibles/CollectibleBucksController.h"
#include "world/collectibles/CollectibleWealth.h"

using namespace Vrumble;

namespace {

class CollectiblesTest : public TouchTest {
protected:
    CollectiblesTest() {
        SceneObject* ride = SceneObject::Create("Ride");
        ride->Add<CollectibleBucksController>();
        ride->Add<CollectibleWealth>();
    }

    static Handle<SceneObject> Place(const char* name) {
        const Handle<SceneObject> pickup =
            Instantiate(*Assets::Load<SceneObject>(std::string("Prefabs/Props/") + name));
        return pickup;
    }
};

TEST_F(CollectiblesTest, ThePlayerCollectsEachPickupOnceAndBanksItOnce) {
    const Handle<SceneObject> bucks = Place("Bucks");
    Step(2);
    Touch({0, 1, 0}, cop);
    EXPECT_TRUE(bucks);
    Touch({0, 1, 0}, player);
    EXPECT_FALSE(bucks);
    ASSERT_EQ(Scenes::FindAll<LabeledIcon>().size(), 1u);
    EXPECT_EQ(Scenes::FindFirst<LabeledIcon>()->LabelText(), "+5");
    Place("BigBucks");
    Place("Gold");
    Step(2);
    Touch({0, 1, 0}, player);

    // Read after collecting: the wallet changes only with the transfer. The bucks are worth 5 and
    // 25, and the second transfer must add nothing.
    const std::int64_t before = Money::CurrentBucks(), gold = Money::Get(WealthType::Money::Gold);
    for (int i = 0; i < 2; ++i) CollectibleWealth::TransferWealthToPlayerAccount();
    EXPECT_EQ(Money::CurrentBucks(), before + 30);
    EXPECT_EQ(Money::Get(WealthType::Money::Gold), gold + 1);
    StepSeconds(3.1);
    EXPECT_TRUE(Scenes::FindAll<LabeledIcon>().empty());
}

TEST_F(CollectiblesTest, ThePlayerKeepsThemWhenTheWindowCloses) {
    CollectibleBucks::Collected().Raise(WealthType::Money::Bolts, 7);
    Application::Quitting().Raise();
    EXPECT_EQ(OnDisk(WealthType::Money::Bolts), 7);
}

TEST_F(CollectiblesTest, NoMorePickupsComeOnceTheRideHasGivenEnough) {
    auto& bucks = WealthType::Money::Bucks;
    // 249 still lets a pickup come; with 5 more, 254 doesn't.
    CollectibleBucks::Collected().Raise(bucks, 249);
    const Handle<SceneObject> last = Place("Bucks");
    Step();
    EXPECT_TRUE(last);
    CollectibleBucks::Collected().Raise(bucks, 5);
    const Handle<SceneObject> tooLate = Place("Bucks");
    Step();
    EXPECT_TRUE(last) << "what lies there can be collected";
    EXPECT_FALSE(tooLate);
    SceneObject::Create("Next ride")->Add<CollectibleBucksController>();
    // A new controller starts counting afresh.
    EXPECT_TRUE(CollectibleBucksController::IsAvailable());
}

}  // namespace
