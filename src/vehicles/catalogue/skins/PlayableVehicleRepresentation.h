#pragma once

#include "vehicles/VehicleRepresentation.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"

namespace Vrumble {

/// A player's car in the showroom, in the skin that it wore last. The car stays when this ends.
class PlayableVehicleRepresentation {
public:
    PlayableVehicleRepresentation(const PlayableArcadeCarAsset& car, const Placement& place);

    const PlayableArcadeCarAsset& Car() const { return *car; }
    const VehicleRepresentation& Representation() const { return representation; }
    bool HasRepresentation() const { return representation.IsValid(); }
    /// "" when the car is gone.
    std::string SkinName() const { return representation.view ? representation.view->SkinName() : ""; }

    /// A new car there, in place of the one before.
    Transform& PlaceRepresentation(const Placement& place);
    void Reskin(const SceneObject& skin) { representation.RecreateView(skin); }
    void EnablePhysics() const { representation.EnablePhysics(); }
    void DisablePhysics() const { representation.DisablePhysics(); }

private:
    Handle<const PlayableArcadeCarAsset> car;
    VehicleRepresentation representation;
};

}  // namespace Vrumble
