#pragma once

#include <functional>
#include <string>

#include "engine/scene/Handle.h"
#include "ui/framework/windows/DialogWindow.h"

namespace Engine {
class RectTransform;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class IShowable;
class IShowablePrice;
class Offer;
class PriceIcon;
class ShopItem;

/// Asks before money is spent. Each question gets exactly one answer: one that is still open when the next comes is
/// refused.
class ConfirmWindow final : public DialogWindow {
    DECLARE_TYPE(ConfirmWindow)
public:
    using Answer = std::function<void()>;

    void InitAndShow(const IShowable& showable, const IShowablePrice* price, Answer onApply, Answer onRefuse);
    void InitAndShow(const ShopItem& item, Answer onApply, Answer onRefuse);
    /// `standIn` is shown for an offer without a title.
    void InitAndShow(const Offer& offer, Answer onApply, Answer onRefuse, const std::string& standIn = "");

private:
    void KeepFromFinger();

    Handle<RectTransform> panel;
    Handle<RectTransform> buyBlock;
    Handle<SpriteImage> icon;
    Handle<PriceIcon> priceView;
};

}  // namespace Vrumble
