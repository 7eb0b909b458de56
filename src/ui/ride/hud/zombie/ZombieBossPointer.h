#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class Pointer;
class VehicleController;

/// Points at a zombie boss until it is destroyed, or the next one comes.
class ZombieBossPointer final : public Component {
    DECLARE_TYPE(ZombieBossPointer)

public:
    void SetBoss(VehicleController& boss);

private:
    Handle<Pointer> pointer;

    DisposableSet crashSubscription;
};

}  // namespace Vrumble
