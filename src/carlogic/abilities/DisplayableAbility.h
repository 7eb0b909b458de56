#pragma once

#include <string>

#include "carlogic/abilities/Ability.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// An ability that the display of the ride shows.
class DisplayableAbility : public Ability {
    DECLARE_TYPE(DisplayableAbility)
public:
    /// Raised when one begins, and wants a view.
    static Event<DisplayableAbility&>& OnInitView();
    Event<>& OnUpdateView() { return updateView; }
    /// Raised when the ability has ended.
    Event<>& ViewDisabled() { return viewDisabled; }

    /// The ability as a text, for a view that has nothing else.
    virtual std::string GetStringedView() const { return Name() + " (" + TypeName() + ")"; }

protected:
    DisplayableAbility() = default;

    void Entry() override;
    void Teardown() override { viewDisabled.Raise(); }

private:
    Event<> updateView;
    Event<> viewDisabled;
};

}  // namespace Vrumble
