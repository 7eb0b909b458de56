/*
 * Sorts the scene's car handlers into lists by group. OnAwake subscribes to the event that
 * handlers raise once they are set up, OnCarAppeared files each one, and GetGroup hands the lists
 * out for reading.
 */
#include "carlogic/handlers/CarsInGameService.h"

#include "carlogic/handlers/CarHandler.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"

namespace Vrumble {

DEFINE_TYPE(CarsInGameService, BASES(SceneSingleton<CarsInGameService>))

void CarsInGameService::OnAwake() {
    Own(CarHandler::OnCarAppeared().Subscribe([this](CarHandler& handler) { OnCarAppeared(handler); }));
}

// This is the live list, not a copy. A car that joins can erase and add entries, so don't keep
// iterators across that.
const CarsInGameService::Handlers& CarsInGameService::GetGroup(CarGroup group) const {
    switch (group) {
        case CarGroup::Player:
            return player;
        case CarGroup::Cop:
            return ai;
        case CarGroup::Neutral:
            return neutral;
        case CarGroup::Undefined:
            return undefined;
        default:
            throw NotImplementedError(Format("Unexpected car group {0}", group));
    }
}

void CarsInGameService::OnCarAppeared(CarHandler& handler) {
    const CarGroup group = handler.Group();
    if (group == CarGroup::Player) {
        // The player's list keeps its single slot, so a new player replaces the former one.
        player.front() = &handler;
        return;
    }
    // A group without a list of its own ends up among the undefined, while GetGroup throws for it.
    Handlers& members = group == CarGroup::Cop ? ai : group == CarGroup::Neutral ? neutral : undefined;
    // Done before the push, so the newcomer stays whatever its own state.
    std::erase_if(members, [](const Handle<CarHandler>& member) { return !member || !member->IsInGame(); });
    members.push_back(&handler);
}

}  // namespace Vrumble
