#include "ui/framework/lists/BaseUIItem.h"

#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(BaseUIItem, BASES(UiPart))
DEFINE_TYPE(ClickableUIItem, BASES(BaseUIItem))
DEFINE_TYPE(SelectableUIItem, BASES(ClickableUIItem))

void BaseUIItem::ScheduleDestroying() {
    Own(Streams::NextFrame().Subscribe([this](Unit) {
        destroyScheduled.RaiseGuarded();
        Destroy(&Owner());
    }));
}

void SelectableUIItem::Select() {
    OnSelect();
    selected.Raise();
}

void SelectableUIItem::Deselect() {
    OnDeselect();
    deselected.Raise();
}

}  // namespace Vrumble
