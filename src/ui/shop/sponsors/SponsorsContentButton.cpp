/*
 * Switches between a button that opens the sponsors window and a countdown to the next chance.
 * Events from the sponsor content and a timer of one second both lead to OnContentStatusChanged(),
 * which decides anew what to show. The timer exists only while the button is closed.
 */
#include "ui/shop/sponsors/SponsorsContentButton.h"

#include <cstdint>

#include "economy/wallet/SponsorContent.h"
#include "economy/wallet/Wealth.h"
#include "engine/animation/Animator.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/DateTime.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/shop/sponsors/SponsorsContentWindow.h"

namespace Vrumble {

DEFINE_TYPE(SponsorsContentButton, BASES(Component) FIELDS(openWindowButton, timerText, animator))

void SponsorsContentButton::OnStart() {
    SponsorContent& content = Wealth::Total().GetSponsorContent();
    Own(content.BoxIssued().Subscribe([this] { OnContentStatusChanged(); }));
    Own(content.ViewsIncreased().Subscribe([this] { OnContentStatusChanged(); }));
    OnContentStatusChanged();
    Own(openWindowButton->Clicked().Add([this] {
        // The window is looked up at the click, so SetWindow() may come after the start; until
        // then a click does nothing.
        if (window) window->Show();
    }));
}

void SponsorsContentButton::SetWindow(SponsorsContentWindow* value) {
    window = value;
}

void SponsorsContentButton::SetCanvas(Canvas* value) {
    canvas = value;
}

bool SponsorsContentButton::IsVisible() const {
    // Without a canvas the button counts as visible.
    return !canvas || canvas->IsActive();
}

void SponsorsContentButton::OnContentStatusChanged() {
    const SponsorContent& content = Wealth::Total().GetSponsorContent();
    const bool isOpen = content.IsAdsAvailable() || content.HasAvailableBox();
    // Dropped first, or each status change during a cooldown would add another timer.
    timer.Dispose();
    openWindowButton->Owner().SetActive(isOpen);
    timerText->Owner().SetActive(!isOpen);
    animator->SetBool("Play", isOpen);
    if (isOpen) return;
    // Fills the text at once instead of leaving the old one until the first tick.
    ShowCooldown();
    timer = Own(Streams::Interval(1, Streams::Clocked::RealTime).Subscribe([this, &content](std::int64_t) {
        content.IsAdsAvailable() ? OnContentStatusChanged() : ShowCooldown();
    }));
}

void SponsorsContentButton::ShowCooldown() {
    // A hidden canvas saves only the text update. The timer runs on, so the text catches up within
    // about a second of being seen again.
    if (IsVisible())
        timerText->SetText(TimeSpan::FromSeconds(double(Wealth::Total().GetSponsorContent().Cooldown())).ToString());
}

}  // namespace Vrumble
