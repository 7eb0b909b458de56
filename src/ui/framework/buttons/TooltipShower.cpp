#include "ui/framework/buttons/TooltipShower.h"

#include "core/lifetime/SceneLifetimeObject.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/events/EventSystem.h"

namespace Vrumble {

DEFINE_TYPE(TooltipShower, BASES(Component) FIELDS(_button, _objectToShow, _time))

void TooltipShower::OnCreate() {
    if (_button) Own(_button->Clicked().Add([this] { OnButtonClicked(); }));
}

void TooltipShower::OnButtonClicked() {
    showProcess.Dispose();
    if (!_objectToShow) return;
    _objectToShow->SetActive(true);

    const auto goesOn = [selected = Handle<SceneObject>(EventSystem::Selected()), passed = 0.f,
                         time = _time](const Unit&) mutable {
        passed += Time::Delta();
        return EventSystem::Selected() == selected.Get() && passed < time;
    };
    const auto hide = [object = _objectToShow] {
        if (object) object->SetActive(false);
    };
    showProcess = AddToScene(Streams::EveryLateFrame().TakeWhile(goesOn).Subscribe({.next = {}, .completed = hide}));
}

}  // namespace Vrumble
