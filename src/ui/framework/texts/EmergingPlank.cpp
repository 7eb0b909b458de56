/*
 * Copies a template under a given parent, either just as it is or at a given position and
 * rotation.
 */
#include "ui/framework/texts/EmergingPlank.h"

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(EmergingPlank, BASES(Component))

EmergingPlank& EmergingPlank::Dublicate(Transform* parent) const {
    return *Instantiate(*this, parent);
}

EmergingPlank& EmergingPlank::Dublicate(Vector3 position, Quaternion rotation, Transform* parent) const {
    return *Instantiate(*this, {position, rotation, parent});
}

}  // namespace Vrumble
