#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class CarSelectService;
class NavigableWindow;

/// Begins the scene of the older garage, which has no other window to come from.
class OlderGarage final : public Component {
    DECLARE_TYPE(OlderGarage)
protected:
    void OnStart() override;

private:
    Handle<CarSelectService> selectService;
    Handle<NavigableWindow> window;
};

}  // namespace Vrumble
