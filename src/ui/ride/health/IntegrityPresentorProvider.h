#pragma once

#include <map>
#include <vector>

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Body;
}

namespace Vrumble {

class CarIntegrityPresenter;
class VehicleController;

/// Gives cars the bars over them, and takes the bars back for others.
class IntegrityPresentorProvider final : public Component {
    DECLARE_TYPE(IntegrityPresentorProvider)
public:
    struct PresenterWithLeash {
        Handle<CarIntegrityPresenter> presenter;  ///< empty for a car that is out of the game
        Disposable leash;                         ///< ends with the car
    };

    /// The provider of the current scene; empty when it has none.
    static Handle<IntegrityPresentorProvider> Instance();

    /// A car has one bar: asked again, that one is returned.
    PresenterWithLeash Register(VehicleController& owner);
    bool TryGetRegisteredPresenter(const Body& owner, PresenterWithLeash& pwl) const;
    /// The car goes on without a bar.
    void UnleashPresenter(VehicleController& vehicle);

    /// A bar of the caller's own. It comes back when its car is wrecked or gone.
    CarIntegrityPresenter& GetFreePresenter();
    static void ReturnToPool(CarIntegrityPresenter& presenter);

protected:
    void OnCreate() override;

private:
    Handle<CarIntegrityPresenter> presenterTemplate;
    Handle<Transform> presentorsContainer;

    std::vector<Handle<CarIntegrityPresenter>> freePresenters;
    std::map<ObjectId, PresenterWithLeash> registry;  ///< by the cars' bodies
};

}  // namespace Vrumble
