/*
 * Registers the icon and both texts as reflected fields.
 */
#include "ui/framework/showables/ShowableDescription.h"

namespace Vrumble {

DEFINE_TYPE(ShowableDescription, FIELDS(icon, decription, localizableDecription))

}  // namespace Vrumble
