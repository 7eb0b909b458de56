#pragma once

#include "vehicles/IVehicleInfo.h"

namespace Vrumble {

/// Whatever stands for one skin of a car model.
class ISkinInfo : public IVehicleInfo {
public:
    virtual std::string SkinName() const = 0;
};

}  // namespace Vrumble
