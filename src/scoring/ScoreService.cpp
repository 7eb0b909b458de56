#include "scoring/ScoreService.h"

namespace Vrumble {

DEFINE_TYPE(ScoreService, BASES(Component))

Event<>& ScoreService::OnDestroyEvent() {
    static auto& destroyed = *new Event<>();
    return destroyed;
}

}  // namespace Vrumble
