#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// A marker that says once that a newly opened car is waiting.
class AvailableCarDisplay final : public Component {
    DECLARE_TYPE(AvailableCarDisplay)
public:
    /// Takes the marker away when it has had its turn, or this is the first session, and no new car waits.
    void Init();
    void SetShowed();
    static bool IsPlannedShow();
    static void Subscribe() { subscribed = true; }
    static bool IsSubscribed() { return subscribed; }

private:
    // Both flags last as long as the program.
    static inline bool showed = false;
    static inline bool subscribed = false;
};

}  // namespace Vrumble
