/*
 * Holds the single event that all instances share and raise when destroyed.
 */
#include "scoring/ScoreService.h"

#include "engine/base/FirstUse.h"

namespace Vrumble {

DEFINE_TYPE(ScoreService, BASES(Component))

Event<>& ScoreService::OnDestroyEvent() {
    static FirstUse<Event<>> destroyed;
    return destroyed;
}

}  // namespace Vrumble
