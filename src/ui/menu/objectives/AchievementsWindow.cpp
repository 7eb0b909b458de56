/*
 * Defines the type of a view that adds no code.
 */
#include "ui/menu/objectives/AchievementsWindow.h"

namespace Vrumble {

DEFINE_TYPE(AchievementsWindow, BASES(View<>))

}  // namespace Vrumble
