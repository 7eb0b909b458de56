#include "engine/platform/KeyboardClaim.h"

#include <SDL_events.h>
#include <SDL_syswm.h>

namespace Engine {

KeyboardClaim::KeyboardClaim() {
    ::SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);
}

void KeyboardClaim::Read(const SDL_Event& event) {
    if (event.type != SDL_SYSWMEVENT || event.syswm.msg->subsystem != SDL_SYSWM_X11) return;
    const XEvent& notice = event.syswm.msg->msg.x11.event;
    if (notice.type == FocusOut && notice.xfocus.mode == NotifyGrab) claimed.Restart();
    if (notice.type == FocusIn) claimed.Reset();
}

}  // namespace Engine
