#pragma once

#include "engine/scene/Handle.h"
#include "ui/framework/navigation/OverlayOptions.h"
#include "ui/shop/hub/ShopCounter.h"

namespace Engine {
class Button;
}  // namespace Engine

namespace Vrumble {

class ShopCategory;
class ShopCategoryView;

/// One category of the shop by itself, for players who don't have the whole shop.
class ShopCategoryWindow final : public ShopCounter {
    DECLARE_TYPE(ShopCategoryWindow)
public:
    OverlayOptions GetOverlayOptions() const override { return _overlayOptions; }
    void Show(ShopCategory& category);

protected:
    void OnCreate() override;

private:
    OverlayOptions _overlayOptions = OverlayOptions::ShowPrev;
    Handle<ShopCategoryView> _categoryView;
    Handle<Button> _closeButton;
};

}  // namespace Vrumble
