/*
 * Registers the type with its point count, line and end; it has no behaviour of its own.
 */
#include "core/components/RendererAutoLiner.h"

namespace Vrumble {

DEFINE_TYPE(RendererAutoLiner, BASES(Component) FIELDS(pointCount, lineRenderer, end))

}  // namespace Vrumble
