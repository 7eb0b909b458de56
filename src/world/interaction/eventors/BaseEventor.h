#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/events/EventList.h"
#include "engine/scene/Component.h"
#include "engine/time/Routine.h"

namespace Vrumble {

/// Base of the simple relays: a contact makes the calls of a designer, after a while if that is wanted.
class BaseEventor : public Component {
    DECLARE_TYPE(BaseEventor)
public:
    /// The action, then the designer's calls when the conditions hold by then.
    void BeginInvokation(std::function<void()> additionalAction);

protected:
    /// Whether the designer's calls are made, too.
    virtual bool IsConditionsRequired() const { return true; }

private:
    float timeDelay = 0;     ///< seconds
    bool interrupt = false;  ///< a new contact takes the place of one that still waits
    EventList<> serializedEvent;

    RoutineHandle currentRoutine;
};

}  // namespace Vrumble
