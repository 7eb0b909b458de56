#pragma once

#include "core/sound/SoundActivator.h"
#include "engine/assets/AssetReference.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class IPrice;
class ShopItem;
class ShopItemWindow;

/// Proposes a pack of gold to a player who lacks gold for an offer. It loads its window when it first needs it.
class ShopCreateService final : public Component {
    DECLARE_TYPE(ShopCreateService)

protected:
    void OnCreate() override;

private:
    void OnInsufficientGold(const IPrice& price);
    void Propose(ShopItem& item);

    AssetReference shopItemWindowReference;  ///< a template with a ShopItemWindow
    Handle<ShopItemWindow> shopItemWindow;   ///< loaded when none is set
    SoundActivator purchaseSound{"purchase"};

    bool initialized = false;  ///< it listens to the window
};

}  // namespace Vrumble
