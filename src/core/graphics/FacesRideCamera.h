#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Keeps its object turned as the ride's camera is, so that a sign in the world can always be read.
class FacesRideCamera final : public Component {
    DECLARE_TYPE(FacesRideCamera)
protected:
    void OnLateFrame() override;
};

}  // namespace Vrumble
