/*
 * Builds a row of box views from two templates, marks how far the player has come, and hands out
 * the boxes. The collect button either takes a box that is already earned or asks for a rewarded
 * advert, whose outcome comes back through HandleResult. Both ways end in GetBoxAndOpenBox, which
 * gains the box, saves the wallet and redraws the row from SponsorContent, where the progress is
 * kept.
 */
#include "ui/shop/sponsors/SponsorsContentWindow.h"

#include <algorithm>
#include <cstdint>

#include "app/adverts/Ads.h"
#include "core/base/WhileAlive.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/SponsorContent.h"
#include "economy/wallet/Wealth.h"
#include "engine/events/Stream.h"
#include "engine/math/Vector3.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/layout/LayoutPass.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/navigation/NavInputHandler.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/framework/navigation/NavigationOverlay.h"
#include "ui/shop/sponsors/SponsorBoxView.h"

namespace Vrumble {

DEFINE_TYPE(SponsorsContentWindow,
            BASES(View<>) FIELDS(smallBoxTemplate, bigBoxTemplate, boxesContainer, collectButton, closeButton))

void SponsorsContentWindow::OnStart() {
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(
        collectButton, WhileAlive(*this, &SponsorsContentWindow::OnCollectButtonClicked)));
    AddToThis(closeButton->Clicked().Add([this] { Hide(); }));
    // Rungs count from 1, so that the last one equals ViewsToBigBox and takes the big template: a
    // value of 4 gives three small boxes and a big one.
    for (int rung = 1; rung <= SponsorContent::ViewsToBigBox; ++rung) {
        const SponsorBoxView* source = rung == SponsorContent::ViewsToBigBox ? bigBoxTemplate : smallBoxTemplate;
        boxViews.push_back(Instantiate(*source, boxesContainer.Get()));
    }
    AddToThis(NavigationOverlay::RegisterBlockerView(this));
    AddToThis(NavInputHandler::ObserveEveryBackCommand().Subscribe([this](Unit) { Hide(); }));
}

void SponsorsContentWindow::Show() {
    SetBoxesStatus();
    ViewExtensions::Show(this);
}

void SponsorsContentWindow::SetBoxesStatus() {
    // Without boxes the upper bound of the clamp would be -1, below its lower bound, and there
    // would be no view to mark.
    if (boxViews.empty()) return;
    const SponsorContent& content = Wealth::Total().GetSponsorContent();
    const int count = int(boxViews.size());
    // Boxes earned but not yet taken are subtracted, so this is the first uncollected one: 3 views
    // with 1 reward waiting give index 2, and boxes 0 and 1 show as collected.
    const int current =
        int(std::clamp<std::int64_t>(std::int64_t(content.CurrentViews()) - content.AvailableRewards(), 0, count - 1));
    for (int i = 0; i < count; ++i) i < current ? boxViews[i]->SetAsCollected() : boxViews[i]->SetAsUncollected();
    boxViews[current]->SetAsCurrent();

    // The layout has to settle before the box's position is read, or the button would follow an
    // outdated place.
    LayoutPass::Settle(*boxesContainer);
    Transform& button = collectButton->GetTransform();
    const Vector3 box = boxViews[current]->GetTransform().Position();
    button.SetPosition({box.x, button.Position().y, box.z});
}

void SponsorsContentWindow::OnCollectButtonClicked() {
    if (Wealth::Total().GetSponsorContent().HasAvailableBox()) return GetBoxAndOpenBox();
    Ads::ShowRewarded_Chest(WhileAlive(*this, &SponsorsContentWindow::HandleResult), "SponsorsContentWindow");
}

void SponsorsContentWindow::HandleResult(ShowResult result) {
    // An advert that did not finish earns nothing and closes the window.
    if (result != ShowResult::Finished) return Hide();
    // Reported before the box is asked for, so that GetBox already counts this advert.
    Wealth::Total().GetSponsorContent().WatchingAdsSucceed();
    GetBoxAndOpenBox();
}

void SponsorsContentWindow::GetBoxAndOpenBox() {
    SponsorContent& content = Wealth::Total().GetSponsorContent();
    // Without a box nothing is gained, but the wallet is still saved and the views redrawn.
    if (WealthType::Box* box = content.GetBox()) box->Gain();
    Wealth::SaveTotal();
    if (NavigableWindow* main = NavigableWindow::Main()) main->Refresh();
    SetBoxesStatus();
    if (!content.IsAdsAvailable()) Hide();
}

}  // namespace Vrumble
