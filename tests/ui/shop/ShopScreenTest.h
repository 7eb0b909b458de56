/*
 * Gives the shop's UI tests a home window, ways to place prefabs, to press and read what is on the
 * screen, and to set what the player owns. A test usually opens the hub, sets the money with Hold,
 * and then goes on by Press, which waits for the windows to settle. Errors on the console are
 * gathered all the while and fail the test at its end.
 */
#pragma once

#include <gmock/gmock.h>
#include <algorithm>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "OnDisk.h"
#include "Sight.h"
#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/start/Wiring.h"
#include "core/localization/Localizer.h"
#include "core/storage/SaveLoader.h"
#include "economy/kinds/WealthType.h"
#include "economy/shop/ShopCatalog.h"
#include "economy/shop/ShopItem.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/events/Disposable.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/platform/Console.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/Text.h"
#include "engine/ui/UiTest.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/events/EventSystem.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/shop/rewards/BundleWindow.h"
#include "ui/shop/rewards/WealthBoxWindow.h"

namespace Engine {
class RectTransform;
}  // namespace Engine

namespace Vrumble {

class AbGroup;
class ShopCategory;

/// Stands for whichever window the player is in.
class ShopTestHome final : public NavigableWindow {
    REFLECT_CLASS(ShopTestHome, BASES(NavigableWindow))
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::MoneyBar; }
};

/// A screen with the game's own overlay and shop hub, which is played by presses.
class ShopScreenTest : public UiTest {
protected:
    ShopScreenTest() {
        Wiring::ConnectRewards();
        home = AddCanvas("Home", &canvas).Owner().Add<ShopTestHome>();
        watches.Add(Console::Written().Subscribe([this](const Console::Message& message) {
            if (message.type == LogType::Error || message.type == LogType::Exception) errors.push_back(message.text);
        }));
    }
    // A test that provokes an error on purpose has to clear the list before it ends.
    ~ShopScreenTest() override { EXPECT_THAT(errors, testing::IsEmpty()); }

    SceneObject& Place(const std::string& name) {
        return *Instantiate(*Assets::Load<SceneObject>("Prefabs/UI/" + name), &canvas);
    }
    // The home becomes the main window after the overlay and the hub are there. It isn't counted
    // in the navigation history, so tests take an empty history to mean that all else is closed.
    void OpenHub() {
        Place("NavigationOverlay");
        Place("ShopHub");
        home->SetAsMain();
        Step(3);
    }

    static std::optional<Vector2> Reach(const std::string& name) { return Sight::Reach(name); }
    /// Waits until the press has acted and windows have come to rest. False when no finger can reach the button.
    bool TryPress(const std::string& name) {
        // The place is looked up once, before the tap. The wait follows even without a tap, so a
        // failed try also gives windows time to appear.
        const auto place = Reach(name);
        if (place) Tap(*place);
        StepSeconds(0.4);
        return place.has_value();
    }
    void Press(const std::string& name) { EXPECT_TRUE(TryPress(name)) << name << " can't be pressed"; }
    /// Opens and collects whatever is shown. Returns how many reward windows that took.
    int CollectAll() {
        int collected = 0;
        // Stops after three tries in a row that found nothing to press, which is 3 * 0.4 = 1.2
        // seconds of quiet. A single miss may just be an animation between two windows.
        for (int idle = 0; idle < 3;) {
            const bool isCollect = Reach("Collect").has_value();
            collected += isCollect;
            // Collect goes before Next, and the box itself is tapped only when neither button can
            // be reached. Any successful press starts the count of idle tries anew.
            idle = TryPress(isCollect ? "Collect" : Reach("Next") ? "Next" : "WealthBoxWindow(Clone)") ? 0 : idle + 1;
        }
        return collected;
    }
    static bool Reads(const std::string& words) { return Sight::Reads(words); }
    static bool Says(const std::string& key) { return Reads(Localizer::GetLocalized(key)); }

    // Put takes a difference, so with 29 in the wallet and 40 wanted it gets 11, and a negative
    // number when the amount has to shrink. Saving at once makes the disk agree with the wallet,
    // which tests compare through OnDisk.
    static void Hold(const WealthType::Money& type, std::int64_t amount) {
        Money::Put(type, amount - Money::Get(type));
        Wealth::SaveTotal();
    }
    // Returns the catalogue's own item and not a copy, so a sale applied to it is what the windows
    // show. If several rewards share the name, the first one is taken.
    static ShopItem& ItemOf(const std::string& rewardName) {
        for (ShopCategory& category : ShopCatalog::Current().Categories())
            for (ShopItem& item : category.Items())
                if (item.Reward()->Name() == rewardName) return item;
        throw ArgumentError("the shop doesn't sell " + rewardName);
    }
    // Without this group fuel is endless, and neither the gauge nor the fuel packs show up.
    static void TurnFuelOn() { ABSeparator::SetGroup(ABTestNames::ab_001_fuel_vs_interstitial, AbGroup(0, true)); }

    WealthType::Money& bucks = WealthType::Money::Bucks;
    WealthType::Money& gold = WealthType::Money::Gold;
    WealthType::Money& bolts = WealthType::Money::Bolts;
    Handle<ShopTestHome> home;
    std::vector<std::string> errors;
    // Declared last and therefore destroyed first, so that the console's subscription ends before
    // the list of errors it writes to is gone.
    DisposableSet watches;
};

}  // namespace Vrumble
