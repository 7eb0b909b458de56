/*
 * Registers the blueprint asset with its content as the serialized field.
 */
#include "economy/assets/TargetedBlueprints.h"

namespace Vrumble {

DEFINE_TYPE(TargetedBlueprints, BASES(BaseSingleScriptableReward) FIELDS(content))

}  // namespace Vrumble
