/*
 * Waits for a game mode to start and then for the delay, before it hands the demeanor to the
 * AICarHandler on its object.
 */
#include "ride/handlers/DemeanorStarter.h"

#include "carlogic/ai/AIDemeanor.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "ride/GameMode.h"
#include "ride/handlers/AICarHandler.h"

namespace Vrumble {

DEFINE_TYPE(DemeanorStarter, BASES(Component) FIELDS(demeanor, delay))

void DemeanorStarter::OnCreate() {
    Own(GameMode::OnGameModeStarted().Subscribe([this](GameMode&) {
        Own(Streams::Timer(delay).Subscribe([this](Unit) {
            auto* handler = Get<AICarHandler>();
            // Checked after the delay, as the car can leave the game during it.
            if (handler && demeanor && handler->IsInGame()) handler->Init(*demeanor);
        }));
    }));
}

}  // namespace Vrumble
