/*
 * Joins a trigger that the player's car sets off with the icon and text that its label shows. All
 * pickups share one static event, so a listener subscribes once and hears of each kind and amount.
 */
#pragma once

#include <cstdint>
#include <string>

#include "core/sound/SoundActivator.h"
#include "economy/kinds/SerializedWealthType.h"
#include "engine/events/Event.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/scene/Component.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/showables/IShowable.h"

namespace Vrumble {

/// Money on the road. The player's car collects it, and nobody else's.
class CollectibleBucks final : public Component, public ITriggerReceiver, public IShowable {
    DECLARE_TYPE(CollectibleBucks)
public:
    /// Raised with what was collected.
    static Event<WealthType&, std::int32_t>& Collected();

    Sprite* GetIcon() const override { return icon; }
    std::string Info() const override { return info; }

protected:
    void OnCreate() override;

private:
    void OnTriggerEnter(Collider& other) override;
    void ShowLabel() const;

    std::int32_t value = 1;
    Handle<Sprite> icon;
    SoundActivator onCollectSound;
    SerializedWealthType wealthType = WealthType::Money::Bucks;

    // The value with a plus, such as "+5"; made on creation and empty before.
    std::string info;
    // Never goes back to false.
    bool isCollected = false;
};

}  // namespace Vrumble
