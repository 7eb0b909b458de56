/*
 * Raises one event per kind of engine work, in the order of the enum, from a single frame
 * subscription that the first call to At makes.
 */
#include "engine/events/FrameWork.h"

#include <array>

#include "engine/base/FirstUse.h"
#include "engine/time/Frame.h"

namespace Engine {

Event<>& At(FrameWork work) {
    static FirstUse<std::array<Event<>, 3>> events;
    static bool hooked = false;
    if (!hooked) {
        hooked = true;
        Frame::At(Phase::Frame)
            .Subscribe([] {
                for (const Event<>& event : *events) event.RaiseGuarded();
            })
            .KeepForever();
    }
    return (*events)[std::size_t(work)];
}

}  // namespace Engine
