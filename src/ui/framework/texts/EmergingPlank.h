#pragma once

#include "core/Vrumble.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Base of what pops up many times over, each time as a copy of one template.
class EmergingPlank : public Component {
    DECLARE_TYPE(EmergingPlank)
public:
    EmergingPlank& Dublicate(Transform* parent) const;
    EmergingPlank& Dublicate(Vector3 position, Quaternion rotation, Transform* parent) const;
};

}  // namespace Vrumble
