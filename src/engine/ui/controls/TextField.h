#pragma once

#include <functional>
#include <string>
#include <utility>

#include "engine/events/EventList.h"
#include "engine/input/Key.h"
#include "engine/ui/controls/Control.h"

namespace Engine {

class Text;

/// Takes typing while it is the selected object. Return ends a single line; Escape leaves it.
///
/// Several lines that are too many for it scroll: with the caret, the wheel, or a finger. Their label begins at the
/// top, and fills its parent.
class TextField final : public Control, public IClickReceiver, public IDragReceiver, public IWheelReceiver {
    DECLARE_TYPE(TextField)
public:
    const std::string& GetText() const { return text; }
    /// Raises `Changed` when the text is another one.
    void SetText(std::string value);
    void SetTextWithoutNotice(std::string value);
    bool HasSeveralLines() const { return hasSeveralLines; }
    /// Typing that would make a text for which this is false has no effect.
    void SetRule(std::function<bool(const std::string&)> value) { rule = std::move(value); }

    /// Selects it and waits for typing, as a press does.
    void Activate();
    void Deactivate();
    /// Activates it with the whole text marked: typing replaces that, unless the player sets the caret first.
    void ActivateMarked();
    bool AcceptsInput() const { return acceptsInput; }

    EventList<std::string>& Changed() { return changed; }
    /// Raised when the player has pressed return.
    EventList<std::string>& Submitted() { return submitted; }
    EventList<std::string>& Selected() { return selected; }
    /// Raised when the field loses the focus, also after `Submitted`.
    EventList<std::string>& Deselected() { return deselected; }

    void OnClick(const PointerEvent& event) override;
    void OnDragged(const PointerEvent& event) override;
    void OnWheel(Vector2 turns) override;
    void OnSelected() override;
    void OnDeselected() override;

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnFrame() override;

private:
    void Take(const std::string& typed);
    /// False when the field has ended with it.
    bool Take(Key key);
    void Erase(std::size_t begin, std::size_t end);
    void MoveToLine(int lines);
    std::size_t Before(std::size_t place) const;
    std::size_t After(std::size_t place) const;
    void ShowText();
    void ShowCaret();
    void ShowMark(Vector2& middle);
    float LineHeight() const;
    /// Moves several lines up by that many units, as far as they go.
    void Scroll(float units);
    void ScrollToCaret();

    std::string text;
    std::function<bool(const std::string&)> rule;
    bool hasSeveralLines = false;
    int longest = 0;              ///< characters, counted in UTF-16 units; 0 is no limit
    Handle<Text> label;           ///< shows the text
    Handle<Graphic> placeholder;  ///< seen while there is none
    Handle<Graphic> caret;        ///< stands where typing goes; a child of the label
    EventList<std::string> changed;
    EventList<std::string> submitted;
    EventList<std::string> selected;
    EventList<std::string> deselected;

    std::size_t caretAt = 0;  ///< byte of the text
    bool acceptsInput = false;
    bool isMarked = false;  ///< the whole text; the caret is at its end
    Vector2 caretSize;      ///< units, while nothing is marked
    double blinkStart = 0;  ///< real seconds
};

}  // namespace Engine
