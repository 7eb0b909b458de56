/*
 * Registers the record's fields under the names "Name" and "Value".
 */
#include "core/tables/NamedFloat.h"

namespace Vrumble {

DEFINE_TYPE(NamedFloat, FIELD_AS("Name", name) FIELD_AS("Value", value))

}  // namespace Vrumble
