#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Lets its body fall a frame after the start, once everything around it stands.
class RigidbodyEnabler final : public Component {
    DECLARE_TYPE(RigidbodyEnabler)
protected:
    void OnStart() override;

private:
    bool overrideCOM = false;
    Vector3 comOffset;  ///< m by which the centre of mass moves then
};

}  // namespace Vrumble
