/*
 * Checks how rewards are shown, when they are gained and what remains when a show is cut short.
 * Show() hands a list to RewardShower, where a second list waits for the first to end, and the
 * tests reach the windows through the current WindowsProvider. A show ends here by its buttons, by
 * a hidden window or by an unloaded scene, and the wallet is then compared with what was due.
 * Boxes have a window of their own, and their content is checked on disk too.
 */
#include <memory>
#include <string>

#include "economy/assets/RewardBoxAsset.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardShower.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/rewards/IReward.h"
#include "economy/rewards/UniqueReward.h"
#include "economy/rewards/WealthReward.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "economy/widgets/WealthItem.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/Scene.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/WindowsProvider.h"
#include "ui/shop/ShopScreenTest.h"
#include "ui/shop/rewards/CarRewardWindow.h"
#include "ui/shop/rewards/RewardWindow.h"
#include "ui/shop/rewards/WealthBoxWindow.h"

namespace Vrumble {

namespace {

class RewardWindowsTest : public ShopScreenTest {
protected:
    RewardWindowsTest() { OpenHub(); }

    static std::shared_ptr<IReward> Some(WealthType& type, int amount) { return WealthReward::FromType(&type, amount); }
    static std::shared_ptr<IReward> Unique(const std::string& name) { return std::make_shared<UniqueReward>(name); }
    static void Show(const RewardList& rewards) {
        RewardShower::ShowReward(RewardBundle::FromRawReward(rewards, RewardGainPolicy::OnShown));
    }
    // The cast to a reference throws std::bad_cast if the item's reward is of another kind.
    static RewardBoxAsset& SupplyBag() { return dynamic_cast<RewardBoxAsset&>(*ItemOf("Supply Bag Box").Reward()); }
    // Looks the window up anew on each call; a current provider that has such a window must exist.
    template <class T>
    static T& Provided() {
        return *WindowsProvider::Current()->GetWindow<T>();
    }
};

}  // namespace

TEST_F(RewardWindowsTest, RewardsStepForwardAndAreGainedAtTheEnd) {
    Show({Some(gold, 5), Unique("Skin.Stag.winter"), Some(bucks, 70), Some(bolts, 3)});
    // Four rewards take four presses. The gold, though first in the list, stays at 0 until the
    // last "Next"; it is then gained before "Collect", which must not add it again.
    for (int press = 0; press < 4; ++press) {
        Step();
        EXPECT_FALSE(Reach("Collect"));
        EXPECT_EQ(Money::Get(gold), 0);
        Press("Next");
    }
    EXPECT_FALSE(Reach("Next"));
    EXPECT_EQ(Money::Get(gold), 5);
    Press("Collect");
    EXPECT_FALSE(RewardShower::IsBusy());
    EXPECT_EQ(Money::Get(gold), 5);
}

TEST_F(RewardWindowsTest, AHeadlineIsShownOnce) {
    const auto bundle =
        RewardBundle::FromRawReward(RewardList{Some(bucks, 400), Some(gold, 30)}, RewardGainPolicy::OnProcessed);
    bundle->SetFirstRewardAsFacial();
    RewardShower::ShowReward(bundle);
    for (int press = 0; press < 2; ++press) Press("Next");
    // One icon for the 400 and one for the 30; a third would mean that the headline was listed
    // again.
    EXPECT_EQ(Provided<RewardWindow>().Owner().GetAllInChildren<LabeledIcon>().size(), 2u);
    EXPECT_TRUE(Reads("400") && Reads("30"));
}

TEST_F(RewardWindowsTest, AShowThatIsCutShortLosesNothing) {
    Show({Some(gold, 5), Some(bucks, 70)});
    Show({Some(bolts, 3)});
    // Hiding the window in the middle of the first show gains its rewards and brings up the
    // second, so one icon and one show to collect remain.
    ViewExtensions::Hide(&Provided<RewardWindow>());
    Step();
    EXPECT_EQ(Money::Get(gold), 5);
    EXPECT_EQ(Provided<RewardWindow>().Owner().GetAllInChildren<LabeledIcon>().size(), 1u)
        << "nothing of the first is left";
    EXPECT_EQ(CollectAll(), 1);
    EXPECT_EQ(Money::Get(bolts), 3);
}

TEST_F(RewardWindowsTest, ACarHasItsOwnWindowAndRow) {
    Show({Some(gold, 500), Unique("Car.Vectorean"), Unique("Car.Loo")});
    Show({Unique("Car.Mamba")});
    EXPECT_TRUE(Garage::IsCarOpened("Vectorean"));
    Step();
    EXPECT_FALSE(Reach("Collect"));
    Tap({640, 360});
    EXPECT_TRUE(Says("rarity.legendary"));
    const auto row = [] { return Provided<CarRewardWindow>().Owner().GetAllInChildren<WealthItem>(); };
    // The window presents Vectorean itself, so the row holds the other two of the three rewards,
    // with Loo ahead of the gold. Mamba comes alone, which leaves the row empty.
    ASSERT_EQ(row().size(), 2u);
    EXPECT_EQ(row()[0]->LabelText(), "Loo");
    Press("Collect");
    StepSeconds(1);
    EXPECT_TRUE(Reads("Mamba"));
    EXPECT_TRUE(row().empty());
}

TEST_F(RewardWindowsTest, BoxesAreSavedAtOnceAndShownInTurn) {
    for (int box = 1; box <= 3; ++box) {
        SupplyBag().Gain();
        // The save has 2000, 4000 and 6000 before a single frame runs, and the shows that follow
        // add nothing to the sum.
        EXPECT_EQ(OnDisk(bucks), 2000 * box);
    }
    Step();
    Tap({640, 360});
    StepSeconds(3);
    EXPECT_FALSE(RewardShower::IsBusy()) << "a tap on a falling box does nothing";
    ViewExtensions::Hide(&Provided<WealthBoxWindow>());
    EXPECT_EQ(CollectAll(), 3);
    EXPECT_EQ(Money::Get(bucks), 6000);
}

TEST_F(RewardWindowsTest, AKillAfterAnyFrameLosesNoBoxOfTheWallet) {
    for (int box = 0; box < 3; ++box) WealthType::Box::SmallAds.Gain();
    // Saved before the watch begins, so the first frame finds 0 + 40 * 3 = 120 on disk. After one
    // opened box it is 40 + 40 * 2, again 120.
    Wealth::SaveTotal();
    watches.Add(Streams::EveryLateFrame().Subscribe(
        [this](Unit) { ASSERT_EQ(OnDisk(bucks) + 40 * OnDisk(WealthType::Box::SmallAds), 120); }));
    EXPECT_TRUE(WealthBoxWindow::ShowIfHasUnopened(&canvas));
    EXPECT_FALSE(WealthBoxWindow::ShowIfHasUnopened(&canvas));
    EXPECT_EQ(CollectAll(), 3);
    EXPECT_EQ(OnDisk(bucks), 120);
}

TEST_F(RewardWindowsTest, AClosingSceneOpensNothingAndGainsWhatWaits) {
    Scene& first = *Scenes::Active();
    Scene& leaving = *Scenes::Create("Leaving");
    // The second canvas is made while this scene is active; the first scene becomes active again
    // before this one is unloaded.
    Scenes::SetActive(leaving);
    AddCanvas("Other").Owner().Add<WindowsProvider>();
    Scenes::SetActive(first);
    WealthType::Box::SmallAds.Gain();
    Show({Some(gold, 5), Some(bolts, 1)});
    Show({Some(gold, 10)});
    Scenes::UnloadAsync(leaving);
    Step(3);
    // Both lists are paid, 5 + 10, though no button was pressed.
    EXPECT_EQ(Money::Get(gold), 15);
    EXPECT_EQ(Money::Get(bucks), 0) << "the box is still closed";
}

}  // namespace Vrumble
