#pragma once

#include <memory>

#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/engines/IEngine.h"

namespace Vrumble {

/// A parked older car, which can only be run into.
class CarDummy final : public CarBehaviour {
    DECLARE_TYPE(CarDummy)
protected:
    std::unique_ptr<IEngine> CreateEngine() override;
    void OnStart() override;
};

}  // namespace Vrumble
