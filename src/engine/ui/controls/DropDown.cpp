/*
 * Shows its options in a copy of listTemplate, made by Open and destroyed by Close. The handle to
 * that copy is the whole open state. Each option's button closes the list and sets the value,
 * while OnFrame watches the selection to see whether the list should stay.
 */
#include "engine/ui/controls/DropDown.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/events/EventSystem.h"

namespace Engine {

DEFINE_TYPE(DropDown, BASES(Control) FIELDS(options, value, caption, listTemplate, item, changed)
                          CALLS(SetValue, SetValueWithoutNotice, Open, Close))

void DropDown::SetOptions(std::vector<std::string> newOptions) {
    options = std::move(newOptions);
    SetValueWithoutNotice(value);
}

int DropDown::Limited(int index) const {
    // Without options the upper bound is max(0, -1) = 0, which keeps clamp's bounds in order and
    // gives 0. With three options, 7 becomes 2.
    return std::clamp(index, 0, std::max(0, static_cast<int>(options.size()) - 1));
}

void DropDown::SetValue(int index) {
    const int before = value;
    SetValueWithoutNotice(index);
    // Compared after limiting: with three options and value 2, SetValue(9) raises nothing.
    if (value != before) changed.Invoke(value);
}

void DropDown::SetValueWithoutNotice(int index) {
    value = Limited(index);
    if (caption) caption->SetText(options.empty() ? "" : options[value]);
}

void DropDown::OnClick(const PointerEvent&) {
    if (!CanInteract()) return;
    if (IsOpen()) {
        Close();
    } else {
        Open();
    }
}

void DropDown::Open() {
    if (IsOpen() || !listTemplate || !item || !item->GetTransform().Parent()) return;
    RectTransform* copy = Instantiate(*listTemplate, listTemplate->Parent());
    list = &copy->Owner();
    // The item's copy is found by its way through the list.
    std::vector<int> way;
    // Sibling indices are gathered from the item upwards and read from the back: child 1 of the
    // template's child 0 gives {1, 0}, followed as 0, then 1.
    for (const Transform* each = &item->GetTransform(); each != listTemplate && each; each = each->Parent())
        way.push_back(each->SiblingIndex());
    Transform* original = copy;
    for (auto index = way.rbegin(); index != way.rend(); ++index) original = original->Children().at(*index);

    for (int i = 0; i < static_cast<int>(options.size()); ++i) {
        SceneObject* option = Instantiate(original->Owner(), original->Parent());
        option->SetActive(true);
        if (Text* label = option->GetInChildren<Text>(true)) label->SetText(options[i]);
        if (Button* button = option->Get<Button>()) {
            button->Clicked()
                .Add([self = Handle<DropDown>(this), i] {
                    if (!self) return;
                    // Closed first, so handlers of `changed` find the list gone and may open it
                    // again.
                    self->Close();
                    self->SetValue(i);
                })
                .KeepForever();
        }
    }
    original->Owner().SetActive(false);
    list->SetActive(true);
    // OnFrame closes the list unless the selection is this object or lies in the list, so opening
    // from code needs this.
    Select();
}

void DropDown::Close() {
    Destroy(std::exchange(list, nullptr));
}

void DropDown::OnEnable() {
    Control::OnEnable();
    SetValueWithoutNotice(value);
}

void DropDown::OnFrame() {
    Control::OnFrame();
    if (!IsOpen()) return;
    // A press anywhere else closes it.
    const SceneObject* selected = EventSystem::Selected();
    // Pressing an option selects its button, which lies below the list, so the list lives on until
    // the click arrives.
    if (!selected || (selected != &Owner() && !selected->GetTransform().IsChildOf(list->GetTransform()))) Close();
}

void DropDown::OnDisable() {
    Close();
    Control::OnDisable();
}

}  // namespace Engine
