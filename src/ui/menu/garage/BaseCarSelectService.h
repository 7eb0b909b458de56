#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "ui/menu/garage/ICarSelectService.h"

namespace Vrumble {

class VehicleController;

/// Base of the components that let players choose their car.
class BaseCarSelectService : public DisposableBehaviour, public ICarSelectService {
    DECLARE_TYPE(BaseCarSelectService)
public:
    virtual void SetCurrentCar(VehicleController* value) = 0;
    /// Tells analytics of the current car, if there is one.
    void LogSelectEvent() override;

protected:
    BaseCarSelectService() = default;
};

}  // namespace Vrumble
