#pragma once

#include <vector>

#include "app/adverts/ShowResult.h"
#include "engine/scene/Handle.h"
#include "ui/framework/views/View.h"
#include "ui/framework/views/ViewExtensions.h"

namespace Engine {
class Button;
class RectTransform;
}  // namespace Engine

namespace Vrumble {

class SponsorBoxView;

/// The ladder of free boxes: one for each advert, the last a big one.
class SponsorsContentWindow final : public View<>, public IAdsResultListener {
    DECLARE_TYPE(SponsorsContentWindow)
public:
    void Show();
    void Hide() { ViewExtensions::Hide(this); }

    /// Hands out a box that is earned already, else asks for an advert.
    void OnCollectButtonClicked();
    void HandleResult(ShowResult result) override;

protected:
    void OnStart() override;

private:
    void SetBoxesStatus();
    void GetBoxAndOpenBox();

    Handle<SponsorBoxView> smallBoxTemplate;
    Handle<SponsorBoxView> bigBoxTemplate;
    Handle<RectTransform> boxesContainer;
    Handle<Button> collectButton;  ///< moves to stand below the current box
    Handle<Button> closeButton;

    std::vector<Handle<SponsorBoxView>> boxViews;
};

}  // namespace Vrumble
