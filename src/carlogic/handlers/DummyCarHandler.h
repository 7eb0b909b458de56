#pragma once

#include "carlogic/handlers/CarHandler.h"
#include "vehicles/registry/CarGroup.h"

namespace Vrumble {

/// Has charge of a parked car: nobody drives it, and it carries no weapons.
class DummyCarHandler final : public CarHandler {
    DECLARE_TYPE(DummyCarHandler)
public:
    CarGroup Group() const override { return CarGroup::Neutral; }
};

}  // namespace Vrumble
