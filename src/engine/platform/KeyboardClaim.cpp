#include "engine/platform/KeyboardClaim.h"

#include <SDL_events.h>
#include <SDL_keyboard.h>
#include <SDL_syswm.h>

#include <array>
#include <bit>

namespace Engine {

KeyboardClaim::KeyboardClaim() {
    ::SDL_EventState(SDL_SYSWMEVENT, SDL_ENABLE);
}

void KeyboardClaim::Read(const SDL_Event& event) {
    if (event.type != SDL_SYSWMEVENT || event.syswm.msg->subsystem != SDL_SYSWM_X11) return;
    const XEvent& notice = event.syswm.msg->msg.x11.event;
    display = notice.xany.display;
    if (notice.type == FocusOut && notice.xfocus.mode == NotifyGrab) claimed.Restart();
    if (notice.type == FocusIn) {
        claimed.Reset();
        isLasting = false;
    }
}

bool KeyboardClaim::IsLasting() {
    // Whoever types a password hasn't unlocked the screen yet.
    if (isLasting || !claimed.IsRunning()) return isLasting;
    const int keys = CountHeldKeys();
    if (keys > 0) claimed.Restart();
    // Nobody tells SDL what the player lets go of meanwhile. Once only the hotkey is held, that was everything.
    if (keys <= 1) ::SDL_ResetKeyboard();
    isLasting = claimed.ElapsedMilliseconds() > 1000;
    return isLasting;
}

int KeyboardClaim::CountHeldKeys() const {
    std::array<char, 32> keys{};  // a bit for each
    ::XQueryKeymap(static_cast<Display*>(display), keys.data());
    int count = 0;
    for (const char eight : keys) count += std::popcount(static_cast<unsigned char>(eight));
    return count;
}

}  // namespace Engine
