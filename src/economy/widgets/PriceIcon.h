#pragma once

#include "ui/framework/icons/LabeledIcon.h"

namespace Vrumble {

class IShowablePrice;

/// Shows a price: an amount beside the currency's icon, or, where there is no icon, a text in a place of its own.
class PriceIcon final : public LabeledIcon {
    DECLARE_TYPE(PriceIcon)
public:
    /// Null shows nothing.
    void ShowInfo(const IShowablePrice* price);
    /// Lets the label reach from side to side of its parent.
    void ResetLabelPos();

private:
    void MarkShortage(const IShowablePrice* price);

    Handle<TextGUI> realPriceInfo;  ///< may be missing; such as for real money
    bool marksShortage = false;     ///< the amount is red while the player has less

    std::optional<Color> plainColor;
    Disposable walletWatch;
};

}  // namespace Vrumble
