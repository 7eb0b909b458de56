#pragma once

#include <string>

#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/IVehicleView.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble {

/// A vehicle as it stands in the world, whether anybody drives it or not.
struct VehicleRepresentation {
    std::string modelName;
    Handle<VehiclePhysicalModel> physicalModel;
    Handle<IVehicleView> view;

    /// A copy of the physical template, wearing a copy of the skin's. Raises ImpossibleStateException when the first
    /// has no physical model or the second no view.
    static VehicleRepresentation Create(const std::string& modelName, const SceneObject* physicalModel,
                                        const SceneObject* skin, const Placement& place);

    /// Whether the body exists, and something to see of it.
    bool IsValid() const;
    /// The body's place; null when that is gone.
    Transform* GetTransform() const;

    /// Puts on that skin, a template with a view, in place of what it wears. Raises ArgumentError for anything else.
    void RecreateView(const SceneObject& skin);
    /// Connects a view that exists, and leaves the one before alone.
    void Reskin(IVehicleView& newView);
    /// Does nothing to a vehicle that has its physics.
    void EnablePhysics() const;
    /// Makes the vehicle stand still, and nothing meets it.
    void DisablePhysics() const;
    /// Takes it out of the world. False when it is gone already.
    bool Destroy() const;
};

}  // namespace Vrumble
