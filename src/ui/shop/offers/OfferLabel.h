#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/texts/TimerView.h"
#include "ui/framework/views/ClickableLabelView.h"

namespace Engine {
class Graphic;
class SpriteImage;
class Transform;
}  // namespace Engine

namespace Vrumble {

class Offer;
class TextGUI;

/// The face of an offer's button: its picture, its discount and the time that is left.
class OfferLabel final : public ClickableLabelView {
    DECLARE_TYPE(OfferLabel)
public:
    /// A copy of the template in the middle of the parent, which shows that offer.
    static ClickableLabelView& Create(const ClickableLabelView& source, Transform& parent, const Offer& offer);

    /// Null on a label without a countdown.
    UI::TimerView* Timer() const { return timer; }

private:
    // Each part may be missing.
    Handle<SpriteImage> picture;
    Handle<Graphic> field;  ///< takes the colour of the offer's category
    Handle<TextGUI> discount;
    Handle<UI::TimerView> timer;
};

}  // namespace Vrumble
