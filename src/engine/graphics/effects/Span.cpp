/*
 * Lists both limits as the fields of the record's type description.
 */
#include "engine/graphics/effects/Span.h"

namespace Engine {

DEFINE_TYPE(Span, FIELDS(from, to))

}  // namespace Engine
