#pragma once

#include <vector>

#include "engine/ui/Graphic.h"
#include "engine/ui/controls/ColorBlock.h"
#include "engine/ui/events/PointerReceivers.h"

namespace Engine {

class PanelStyle;

/// Something to press. It shows by its looks whether it is pressed or switched off; switched off it still takes the
/// press, so that nothing behind it does.
class Control : public UiPart, public IPressReceiver, public ISelectReceiver {
    DECLARE_TYPE(Control)
public:
    /// The control's own flag; the canvas groups above can forbid presses as well.
    bool IsInteractable() const { return isInteractable; }
    void SetInteractable(bool value);
    /// Switches it off for a moment too short to be seen: it goes on to look as if it could be used.
    void Lock();
    bool CanInteract() const;
    bool IsPressed() const { return isPressed; }

    const ColorBlock& Colors() const { return colors; }
    void SetColors(const ColorBlock& value);
    /// What is tinted; the graphic of its own object when it has none.
    Graphic* Target() const;
    void SetTarget(Graphic* value) { target = value; }

    /// Makes it the object that keys and text go to.
    void Select();
    bool IsSelected() const;

    void OnPress(const PointerEvent& event) override;
    void OnRelease(const PointerEvent& event) override;
    void OnSelected() override;
    void OnDeselected() override;

protected:
    Control() = default;

    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;

    /// Called when the control can or can't be used any more.
    virtual void InteractableChanged() {}

private:
    enum class Look : std::uint8_t { Unknown, Normal, Pressed, Selected, Disabled };
    Look LookNow() const;
    void Show(Look look);

    bool isInteractable = true;
    bool isLocked = false;
    Handle<Graphic> target;
    ColorBlock colors;
    /// What a press moves down, and how far in units. A panel that is the target sinks by itself.
    Handle<RectTransform> face;
    float sinks = 0;
    /// Switched off, a panel that is the target wears another style, and these graphics another colour.
    Handle<PanelStyle> disabledPanel;
    std::vector<Handle<Graphic>> labels;
    Color disabledLabel{0.655f, 0.624f, 0.812f};

    bool isPressed = false;
    Look look = Look::Unknown;
    float sunk = 0;  ///< 0 to 1
};

}  // namespace Engine
