#include "engine/events/FrameWork.h"

#include <array>

#include "engine/time/Frame.h"

namespace Engine {

Event<>& At(FrameWork work) {
    static auto& events = *new std::array<Event<>, 3>();
    static bool hooked = false;
    if (!hooked) {
        hooked = true;
        Frame::At(Phase::Frame).Subscribe([] {
            for (const Event<>& event : events) event.RaiseGuarded();
        });
    }
    return events[std::size_t(work)];
}

}  // namespace Engine
