/*
 * Registers the fields of the quality settings with the reflection system.
 */
#include "engine/graphics/PictureQuality.h"

namespace Engine {

DEFINE_TYPE(PictureQuality, FIELDS(renderScale, samples, softwareSamples, shadows, shadowMapSize, triangleBudget))

}  // namespace Engine
