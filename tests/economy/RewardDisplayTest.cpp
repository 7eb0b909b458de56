/*
 * Tests when a bundle hands over its reward, in which order windows follow each other, and how
 * long a bundle keeps its asset alive. The fixture notes the Id of each bundle as it is shown, and
 * each test listens to its own requests besides. Without a WindowsProvider on the canvas there is
 * no window, which the second test relies on.
 */
#include "app/start/Wiring.h"
#include "economy/assets/UniqueScriptableReward.h"
#include "economy/display/RewardProcessingHelper.h"
#include "economy/kinds/RewardTypeExtensions.h"
#include "economy/rewards/UniqueReward.h"
#include "economy/rewards/WealthReward.h"
#include "economy/wallet/Money.h"
#include "engine/ui/UiTest.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/framework/windows/WindowsProvider.h"
#include "ui/shop/rewards/RewardWindow.h"

using namespace Vrumble;

namespace {

RewardBundlePointer GoldBundle(std::int64_t amount, RewardGainPolicy policy) {
    return RewardBundle::FromRawReward(WealthReward::FromType(&WealthType::Money::Gold, amount), policy);
}

class RewardDisplayTest : public UiTest {
protected:
    RewardDisplayTest() {
        // Connected before anything is shown, so that the tests run with the game's own links
        // between rewards and display.
        Wiring::ConnectRewards();
        subscriptions.Add(RewardShower::ObserveEveryReward().Subscribe(
            [this](const RewardBundlePointer& bundle) { shown += std::to_string(bundle->Id()) + " "; }));
    }

    static RewardWindow& Window() { return *WindowsProvider::Current()->GetWindow<RewardWindow>(); }
    static std::int64_t HeldGold() { return Money::Get(WealthType::Money::Gold); }

    std::string shown;  ///< the numbers of the bundles, in the order in which they were shown
    DisposableSet subscriptions;
};

}  // namespace

TEST_F(RewardDisplayTest, ShowsOneWindowAfterAnother) {
    canvas.Owner().Add<WindowsProvider>();
    std::string heard;
    // The amount tells the policies apart: 1 for Manually, 21 for OnShown and 11 for OnProcessed.
    // The 11 arrive at once, and the 21 when the first window gives way to the second, which makes
    // 32. The 1 never arrives, because nobody hands it over.
    for (const auto policy : {RewardGainPolicy::Manually, RewardGainPolicy::OnShown, RewardGainPolicy::OnProcessed})
        subscriptions.Add(RewardShower::ObservableShowReward(GoldBundle(int(policy) * 10 + 1, policy))
                              .Subscribe([&heard, policy](IView<>*) { heard += "MPS"[int(policy)]; }));
    EXPECT_EQ(HeldGold(), 11) << "one was handed over when it was made";
    Window().Collect();
    EXPECT_EQ(HeldGold(), 32);
    Window().Collect();
    EXPECT_TRUE(Window().IsShowing());
    Window().Collect();
    EXPECT_FALSE(Window().IsShowing());
    EXPECT_EQ(HeldGold(), 32);
    EXPECT_EQ(shown, "1 2 3 ");
    EXPECT_EQ(heard, "MSP");
}

TEST_F(RewardDisplayTest, HandsOverWhatNoWindowCanShow) {
    int heard = 0;
    // With no window to wait for, the gold must still arrive, and the listener must still be told,
    // exactly once.
    subscriptions.Add(
        RewardShower::ObservableShowReward(GoldBundle(5, RewardGainPolicy::OnShown)).Subscribe([&](IView<>*) {
            ++heard;
        }));
    EXPECT_EQ(HeldGold(), 5);
    EXPECT_EQ(heard, 1);
}

TEST_F(RewardDisplayTest, ABundleKeepsTheAssetThatCodeHasMadeForIt) {
    for (const bool isFacing : {false, true}) {
        auto asset = UniqueScriptableReward::Create(UniqueReward("Car.Mamba"));
        // Watches the asset without keeping it, so it shows when the last owner lets go.
        const Handle<Asset> watched = asset.get();
        auto bundle = isFacing ? RewardBundle::FromFacingAsset(*asset, RewardGainPolicy::Manually)
                               : RewardBundle::FromRawReward(asset, RewardGainPolicy::Manually);
        // From here only the bundle can hold the asset, even in the facing case, where it was
        // given just a reference.
        asset.reset();
        ASSERT_TRUE(watched);
        EXPECT_EQ(bundle->ProcessedRewards().front()->Info(), UniqueReward("Car.Mamba").Info());
        bundle.reset();
        EXPECT_FALSE(watched);
    }
}
