#pragma once

#include "engine/math/Color.h"
#include "engine/scene/Component.h"

namespace Engine {

/// The light that comes from everywhere, and the air between things. The one that was activated last counts; without
/// any it is day.
class Atmosphere final : public Component {
    DECLARE_TYPE(Atmosphere)
public:
    // Linear light on what faces up and down, apart from the sun.
    Color sky{0.346f, 0.407f, 0.544f};
    Color ground{0.60f, 0.45f, 0.46f};

    Color fog{0.749f, 0.890f, 0.933f};
    float fogFrom = 6;     ///< metres behind what the camera focuses on
    float fogTo = 30;      ///< distance from which the fog gets no thicker
    float fogMost = 0.5f;  ///< how much of a thing's colour it hides there, 0 to 1

    float night = 0;  ///< how much the windows and street lamps shine, 0 to 1

    /// Null when there is none.
    static const Atmosphere* Current();

protected:
    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace Engine
