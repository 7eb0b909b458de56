#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Transform;
}  // namespace Engine

namespace Vrumble {

class Rarity;
class RarityView;

/// The tabs above the row of cars: the player's own cars, then each rarity.
class RarityFilter final : public Component {
    DECLARE_TYPE(RarityFilter)
public:
    // Selecting only marks a tab. A rarity without a tab marks that of the player's cars.
    void OnRaritySelected(const Rarity* rarity);
    void OnOpenedCarSelected() { OnRarityViewSelected(*showOpenCarsButton); }

    // Raised by presses alone.
    Event<Rarity*>& RarityClicked() { return rarityClicked; }
    Event<>& OpenCarsClicked() { return openCarsClicked; }

    RarityView* SelectedView() const { return currentSelectedView; }

protected:
    void OnCreate() override;

private:
    void OnRarityViewSelected(RarityView& view);

    Handle<RarityView> rarityViewCommon;  ///< the first rarity's tab; the others are copies of it
    Handle<RarityView> showOpenCarsButton;
    Handle<Transform> raritiesContainer;

    std::vector<Handle<RarityView>> rarityViews;
    Handle<RarityView> currentSelectedView;
    Event<Rarity*> rarityClicked;
    Event<> openCarsClicked;
};

}  // namespace Vrumble
