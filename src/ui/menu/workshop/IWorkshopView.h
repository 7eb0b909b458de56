#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Engine {
class Transform;
}  // namespace Engine

namespace Vrumble {

class PlayableArcadeCarAsset;
class ShowroomCar;
struct SkinData;

/// A window in which the player works on one car.
class IWorkshopView {
public:
    virtual ~IWorkshopView() = default;

    /// `shown` is where that car stands in the garage, if it does.
    virtual void Assign(const PlayableArcadeCarAsset& car, ShowroomCar* shown = nullptr) = 0;
    /// Null until a car is assigned.
    virtual const PlayableArcadeCarAsset* Data() const = 0;
    /// Raised with the skin that the car is to be seen in.
    virtual Event<const SkinData&>& SkinChanged() = 0;
    virtual void ActualizeMenuButton(const PlayableArcadeCarAsset* car) = 0;
    /// Drags turn it until the window hides.
    virtual void SetCarHolder(Transform& holder) = 0;
};

}  // namespace Vrumble
