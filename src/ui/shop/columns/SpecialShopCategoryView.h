#pragma once

#include <string>

#include "economy/offers/Offer.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "ui/shop/columns/BaseShopCategoryView.h"

namespace Engine {
class RectTransform;
class Transform;
}  // namespace Engine

namespace Vrumble {

class OfferWindow;
class ShopWindow;
class SponsorsContentButton;
class TextGUI;

/// The shop's column with the first slot's offer and the free boxes. It removes itself when it has nothing to show.
class SpecialShopCategoryView final : public BaseShopCategoryView {
    DECLARE_TYPE(SpecialShopCategoryView)
public:
    std::string ItemName() const override;

    /// Null, or an offer that can't be had, leaves the place empty.
    void InitAndCreateOffer(const OfferPointer& offer);
    void OnOfferWindowHided();
    void OnOfferPurchased() { ShowFirstSlot(); }
    void UpdateSize();

protected:
    void OnStart() override;

private:
    void ShowFirstSlot();

    Handle<TextGUI> header;
    Handle<RectTransform> offersContainer;  ///< its children are the column's blocks
    Handle<Transform> offerWindowContainer;
    Handle<SponsorsContentButton> button;  ///< may be missing

    Handle<OfferWindow> offerWindow;
    Handle<ShopWindow> shopWindow;
    DisposableSet offerWatches;
    Disposable sizeUpdate;
};

}  // namespace Vrumble
