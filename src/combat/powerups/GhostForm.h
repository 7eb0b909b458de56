#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class VehicleController;

/// What makes a car a ghost. It stays one until it stands clear of everything that it drove through, or is wrecked.
class GhostForm final : public Component {
    DECLARE_TYPE(GhostForm)
public:
    /// Each car has one, from the first time on.
    static GhostForm& Of(VehicleController& car);

    /// Every `Enter` waits for its `Leave`.
    void Enter();
    void Leave();
    bool IsGhost() const { return isGhost; }

protected:
    void OnFrame() override;

private:
    struct Clothes {
        Handle<Renderer> renderer;
        std::vector<Handle<Material>> materials;
    };

    void Change();
    void ChangeBack();
    void SetLayers(int body, int wheels);
    bool IsClear() const;

    Handle<VehicleController> car;
    int reasons = 0;
    bool isGhost = false;
    std::vector<Clothes> clothes;  ///< the materials that the car had before it became a ghost
};

}  // namespace Vrumble
