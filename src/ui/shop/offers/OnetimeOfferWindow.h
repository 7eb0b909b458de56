#pragma once

#include <vector>

#include "engine/scene/Handle.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/shop/offers/OfferWindow.h"

namespace Engine {
class Button;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class LabeledIcon;
class PriceIcon;
class TextGUI;

/// The offer that comes once, after a crash. It asks before it closes, and adds a skin of its own.
class OnetimeOfferWindow final : public OfferWindow {
    DECLARE_TYPE(OnetimeOfferWindow)
public:
    OverlayOptions GetOverlayOptions() const override { return OverlayOptions::None; }
    void DisableCloseButton() override;

protected:
    void OnCreate() override;
    void OnAssign() override;
    void GainExtras() override;

private:
    void ShowRewards();

    Handle<Button> buyButton;
    Handle<Button> closeButton;
    Handle<Button> yesButton;
    Handle<Button> noButton;
    Handle<TextGUI> originalPrice;
    Handle<PriceIcon> totalPrice;
    Handle<TextGUI> discountValue;
    Handle<LabeledIcon> rewardView;     ///< shows the first amount; the others get copies of it
    Handle<SceneObject> confirmWindow;  ///< asks whether to close

    std::vector<Handle<LabeledIcon>> copies;
};

}  // namespace Vrumble
