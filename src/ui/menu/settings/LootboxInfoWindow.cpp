#include "ui/menu/settings/LootboxInfoWindow.h"

namespace Vrumble {

DEFINE_TYPE(LootboxInfoWindow, BASES(NavigableWindow))

}  // namespace Vrumble
