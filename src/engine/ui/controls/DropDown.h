#pragma once

#include <string>
#include <vector>

#include "engine/events/EventList.h"
#include "engine/ui/controls/Control.h"

namespace Engine {

class Text;

/// Chooses one of several texts from a list that opens on a press.
class DropDown final : public Control, public IClickReceiver {
    DECLARE_TYPE(DropDown)
public:
    const std::vector<std::string>& Options() const { return options; }
    /// Keeps the value as far as there are options for it; raises nothing.
    void SetOptions(std::vector<std::string> value);
    /// The index of the chosen option; 0 when there is none.
    int Value() const { return value; }
    /// Raises `Changed` when the value is another one.
    void SetValue(int index);
    void SetValueWithoutNotice(int index);
    EventList<int>& Changed() { return changed; }

    void Open();
    void Close();
    bool IsOpen() const { return list.Get() != nullptr; }

    void OnClick(const PointerEvent&) override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;

private:
    int Limited(int index) const;

    std::vector<std::string> options;
    int value = 0;
    Handle<Text> caption;  ///< shows the chosen option
    /// Inactive. Its copy is shown while the drop-down is open, with one copy of `item` for each option, beside `item`.
    Handle<RectTransform> listTemplate;
    Handle<Control> item;  ///< below `listTemplate`: a Button with a Text
    EventList<int> changed;

    Handle<SceneObject> list;
};

}  // namespace Engine
