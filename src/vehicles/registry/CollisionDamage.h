#pragma once

#include "core/Vrumble.h"
#include "engine/physics/ICollisionReceiver.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class VehicleController;

/// Hurts the vehicle on its object when that runs into something. The registry gives one to each vehicle.
class CollisionDamage final : public Component, public ICollisionReceiver {
    DECLARE_TYPE(CollisionDamage)
protected:
    void OnCreate() override;
    void OnDestroy() override;

private:
    void OnCollisionEnter(const Collision& collision) override;

    Handle<VehicleController> vehicle;
    ObjectId body = 0;
};

}  // namespace Vrumble
