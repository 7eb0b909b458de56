#pragma once

#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

/// Whatever stands for a car model. The model's name is how the whole game knows the car.
class IVehicleInfo {
public:
    virtual ~IVehicleInfo() = default;
    virtual std::string ModelName() const = 0;
};

}  // namespace Vrumble
