/*
 * Measures from the player's car to the pointer's target late in each frame, and touches the label
 * only when the rounded distance has changed.
 */
#include "ui/ride/hud/PointerDistance.h"

#include <utility>

#include "engine/base/Format.h"
#include "engine/math/Numbers.h"
#include "engine/scene/Transform.h"
#include "ui/framework/buttons/Pointer.h"
#include "ui/framework/texts/TextGUI.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

DEFINE_TYPE(PointerDistance, BASES(Component) FIELDS(pointer, pattern))

void PointerDistance::OnLateFrame() {
    constexpr int Step = 5;  // m; single metres would flicker by
    const VehicleController* car = VehicleRegistry::CurrentPlayer();
    if (!car || !pointer->IsVisible()) return;
    // 52 m is 10.4 steps and shows 50; 53 m is 10.6 and shows 55.
    const int metres = Step * RoundToInt(Distance(car->GetTransform().Position(), pointer->TargetPosition()) / Step);
    // The starting value of -1 equals no distance, so the first one is always written.
    if (std::exchange(shownMetres, metres) != metres)
        pointer->Label()->SetText(Format(pattern.CurrentTranslation(), metres));
}

}  // namespace Vrumble
