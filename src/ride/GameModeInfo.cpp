/*
 * Lists a mode's menu texts and pictures for reflection, and compares two entries by their text
 * keys alone.
 */
#include "ride/GameModeInfo.h"

namespace Vrumble {

DEFINE_TYPE(GameModeInfo, FIELDS(name, description, lockDescription, icon, background, specs))

bool GameModeInfo::Equals(const GameModeInfo* x, const GameModeInfo* y) {
    if (!x || !y) return x == y;
    return x->name.TextKey() == y->name.TextKey() && x->description.TextKey() == y->description.TextKey();
}

}  // namespace Vrumble
