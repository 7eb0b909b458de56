#include "ride/GameModeInfo.h"

namespace Vrumble {

bool GameModeInfo::Equals(const GameModeInfo* x, const GameModeInfo* y) {
    if (!x || !y) return x == y;
    return x->name.TextKey() == y->name.TextKey() && x->description.TextKey() == y->description.TextKey();
}

}  // namespace Vrumble
