#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/graphics/Light.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Several lights with one switch.
class MultiLight final : public Component {
    DECLARE_TYPE(MultiLight)
public:
    bool IsOn() const { return isOn; }
    /// On, each has the intensity that it was created with. Off, the last one alone is lit.
    void SetOn(bool value);
    void SetIntensity(float value);

protected:
    void OnCreate() override;

private:
    std::vector<Handle<Light>> lights;
    bool isOn = true;

    std::vector<float> defaultIntensity;
};

}  // namespace Vrumble
