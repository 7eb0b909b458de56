/*
 * Edits a UTF-8 text from keystrokes and shows it through a label and a caret. Activate selects
 * the field and asks for text input; from then on OnFrame hands each keystroke to one of the two
 * Take methods, which change the text, show it and raise the events. The caret is a byte offset
 * that has to stand between whole characters, so steps go through Before and After. Return in a
 * single line, Escape, losing the selection and being disabled all end in Deactivate.
 */
#include "engine/ui/controls/TextField.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/base/Text.h"
#include "engine/base/Utf8.h"
#include "engine/input/Input.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/events/EventSystem.h"

namespace Engine {
namespace {

constexpr double BlinkPeriod = 1.1;  ///< real seconds
constexpr int LinesInPage = 10;

/// Not the first byte of its character.
bool IsContinuation(char byte) {
    // These bytes are 10xxxxxx in UTF-8: of C3 A9, only A9 is one.
    return (static_cast<unsigned char>(byte) & 0xc0) == 0x80;
}

bool IsControl(char32_t character) {
    return character < ' ' || (character >= 0x7f && character < 0xa0);
}

}  // namespace

DEFINE_TYPE(TextField,
            BASES(Control) FIELDS(text, hasSeveralLines, longest, label, placeholder, caret, changed, submitted,
                                  selected, deselected) CALLS(SetText, SetTextWithoutNotice, Activate, Deactivate))

void TextField::SetText(std::string value) {
    if (text == value) return;
    SetTextWithoutNotice(std::move(value));
    changed.Invoke(text);
}

void TextField::SetTextWithoutNotice(std::string value) {
    text = std::move(value);
    caretAt = text.size();
    isMarked = false;
    ShowText();
    // Scroll clamps minus infinity to 0, which is the top.
    Scroll(-std::numeric_limits<float>::infinity());
}

void TextField::Activate() {
    if (acceptsInput || !CanInteract()) return;
    acceptsInput = true;
    caretAt = text.size();
    blinkStart = Time::RealNow();
    // The field that was selected before lets go of the keyboard first.
    EventSystem::Select(&Owner());
    // This has to follow Select: a field that lets go switches text input off, and a listener may
    // already have ended the typing here.
    if (acceptsInput) Input::SetTextWanted(true);
    ShowText();
}

void TextField::ActivateMarked() {
    Activate();
    caretAt = text.size();
    isMarked = !text.empty();
    ShowCaret();
}

void TextField::Deactivate() {
    // The flag falls first, so that a call that comes back through OnDeselected returns at once.
    if (!std::exchange(acceptsInput, false)) return;
    Input::SetTextWanted(false);
    ShowText();
    if (IsSelected()) EventSystem::Select(nullptr);
}

void TextField::OnClick(const PointerEvent& event) {
    if (event.isDragging || !CanInteract()) return;
    // Deactivate leaves the mark as it is, so a click on such a field marks everything again; only
    // the next click places the caret.
    if (!acceptsInput && isMarked) return ActivateMarked();
    Activate();
    isMarked = false;
    if (!label) return;
    if (const std::optional<Vector2> point = Canvas::PointIn(label->GetRectTransform(), event.position))
        caretAt = std::min(label->GetLayout().ByteAt(*point), text.size());
}

void TextField::OnDragged(const PointerEvent& event) {
    const auto now = Canvas::PointIn(GetRectTransform(), event.position);
    const auto before = Canvas::PointIn(GetRectTransform(), event.position - event.movement);
    if (now && before) Scroll(now->y - before->y);
}

void TextField::OnWheel(Vector2 turns) {
    constexpr float LinesInTurn = 3;
    if (label) Scroll(-turns.y * LinesInTurn * LineHeight());
}

float TextField::LineHeight() const {
    const TextLayout& layout = label->GetLayout();
    return layout.Size().y / float(std::max<std::size_t>(layout.Lines().size(), 1));
}

void TextField::Scroll(float units) {
    if (!label || !hasSeveralLines) return;
    RectTransform& shown = label->GetRectTransform();
    // A text 300 high in a label 200 high can move from 0 to 100.
    const float hidden = std::max(0.f, label->TextHeight() - shown.Height());
    const Vector2 place = shown.AnchoredPosition();
    shown.SetAnchoredPosition({place.x, std::clamp(place.y + units, 0.f, hidden)});
}

void TextField::ScrollToCaret() {
    if (!label || !hasSeveralLines) return;
    const RectTransform& shown = label->GetRectTransform();
    const Rect room = shown.GetRect();
    const float baseline = label->GetLayout().CaretAt(caretAt).y + shown.AnchoredPosition().y;
    const float line = LineHeight();
    // With room from -100 to 100 and lines of 20, a baseline at -110 moves the text up by 20, and
    // one at 90 moves it down by 10.
    Scroll(std::max(0.f, room.min.y - (baseline - line / 2)) - std::max(0.f, baseline + line - room.Max().y));
}

void TextField::OnSelected() {
    Control::OnSelected();
    selected.Invoke(text);
}

void TextField::OnDeselected() {
    Control::OnDeselected();
    Deactivate();
    deselected.Invoke(text);
}

void TextField::OnEnable() {
    Control::OnEnable();
    // Taken only once, because ShowMark stretches the caret later and that width must not become
    // its own.
    if (caret && caretSize == Vector2()) caretSize = caret->GetRectTransform().SizeDelta();
    ShowText();
}

void TextField::OnDisable() {
    Deactivate();
    Control::OnDisable();
}

void TextField::OnFrame() {
    Control::OnFrame();
    if (!acceptsInput) return;
    // The loop runs over a copy, so that nothing a listener does to the input changes the list
    // under it.
    for (const Input::Keystroke& stroke : std::vector(Input::Keystrokes())) {
        if (!stroke.text.empty()) {
            Take(stroke.text);
        } else if (!Take(stroke.key)) {
            break;
        }
        // A listener may have ended the typing.
        if (!acceptsInput) return;
        ScrollToCaret();
    }
    ShowCaret();
}

void TextField::Take(const std::string& typed) {
    // Erase raises `changed` itself: typing x over a marked abc reports an empty text first, then
    // x.
    if (std::exchange(isMarked, false)) Erase(0, text.size());
    const std::size_t begin = caretAt;
    std::string_view rest = typed;
    // Taking the larger length keeps the unsigned difference from wrapping: a limit of 5 and a
    // text of 7 leave 0. Without a limit the number of bytes is enough, as no character has more
    // UTF-16 units than UTF-8 bytes.
    std::size_t room =
        longest > 0 ? std::max<std::size_t>(longest, Utf16Length(text)) - Utf16Length(text) : rest.size();
    while (!rest.empty()) {
        char32_t code = TakeCharacter(rest);
        // A text that was copied elsewhere has more than keys can type here.
        if (code == '\t') code = ' ';
        if (IsControl(code) && !(code == '\n' && hasSeveralLines)) continue;
        std::string character;
        AppendCharacter(character, code);
        if (Utf16Length(character) > room) break;
        text.insert(caretAt, character);
        // The rule judges the whole text with the new character in it. A refused one is taken out
        // and the next is tried, so a rule for digits makes 12 of 1a2.
        if (rule && !rule(text)) {
            text.erase(caretAt, character.size());
            continue;
        }
        room -= Utf16Length(character);
        caretAt += character.size();
    }
    if (caretAt == begin) return;
    blinkStart = Time::RealNow();
    ShowText();
    changed.Invoke(text);
}

bool TextField::Take(Key key) {
    blinkStart = Time::RealNow();
    const bool wasMarked = isMarked;
    // Return keeps the mark, since a line break that is typed over marked text replaces it.
    if (key != Key::Return) isMarked = false;
    switch (key) {
        case Key::Backspace:
            // With everything marked the caret is at the end, so this erases the whole text.
            Erase(wasMarked ? 0 : Before(caretAt), caretAt);
            break;
        case Key::Delete:
            Erase(wasMarked ? 0 : caretAt, After(caretAt));
            break;
        case Key::Left:
            caretAt = Before(caretAt);
            break;
        case Key::Right:
            caretAt = After(caretAt);
            break;
        case Key::Up:
            MoveToLine(-1);
            break;
        case Key::Down:
            MoveToLine(1);
            break;
        case Key::PageUp:
            MoveToLine(-LinesInPage);
            break;
        case Key::PageDown:
            MoveToLine(LinesInPage);
            break;
        case Key::Home:
            caretAt = 0;
            break;
        case Key::End:
            caretAt = text.size();
            break;
        case Key::Return:
            if (hasSeveralLines) {
                Take("\n");
                break;
            }
            submitted.Invoke(text);
            Deactivate();
            return false;
        case Key::Escape:
            Deactivate();
            return false;
        default:
            isMarked = wasMarked;  // a letter's key comes before its text, which replaces what is marked
            break;
    }
    return true;
}

void TextField::Erase(std::size_t begin, std::size_t end) {
    if (begin == end) return;
    text.erase(begin, end - begin);
    caretAt = begin;
    ShowText();
    changed.Invoke(text);
}

void TextField::MoveToLine(int lines) {
    if (!label || !hasSeveralLines) return;
    const TextLayout& layout = label->GetLayout();
    // y grows upwards: with lines of 20, one line down looks for the byte 20 below the caret.
    caretAt = std::min(layout.ByteAt(layout.CaretAt(caretAt) - Vector2(0, LineHeight() * float(lines))), text.size());
}

std::size_t TextField::Before(std::size_t place) const {
    if (place == 0) return 0;
    // In the bytes 61 C3 A9, going back from 3 passes A9 and stops at 1.
    do --place;
    while (place > 0 && IsContinuation(text[place]));
    return place;
}

std::size_t TextField::After(std::size_t place) const {
    if (place >= text.size()) return text.size();
    do ++place;
    while (place < text.size() && IsContinuation(text[place]));
    return place;
}

void TextField::ShowText() {
    caretAt = std::min(caretAt, text.size());
    // The label needs the new text before ShowCaret measures places in it.
    if (label) label->SetText(text);
    if (placeholder) placeholder->SetEnabled(text.empty());
    ShowCaret();
}

/// Marked text lies under the caret, which is as wide as all of it then.
void TextField::ShowMark(Vector2& middle) {
    constexpr float MarkAlpha = 0.35f;
    RectTransform& line = caret->GetRectTransform();
    line.SetSizeDelta(caretSize);
    caret->ShowInstead(std::nullopt);
    if (!isMarked) return;
    const TextLayout& layout = label->GetLayout();
    const Vector2 way = layout.CaretAt(caretAt) - layout.CaretAt(0);
    const float width = layout.Lines().size() > 1 ? layout.Size().x : way.x;
    line.SetSizeDelta(caretSize + Vector2(width, -way.y));
    // The middle comes in at the text's end. For three lines of 20 with a widest of 100 and an end
    // at x = 30, way is (30, -40): the middle moves right by 20 and up by 20, and the caret grows
    // by 100 and 40.
    middle -= Vector2(way.x - width / 2, way.y / 2);
    Color color = caret->GetColor();
    color.a *= MarkAlpha;
    caret->ShowInstead(color);
}

void TextField::ShowCaret() {
    if (!label || !caret) return;
    // At 1.3 seconds the phase is 0.2, so the caret is seen. Keys and typed text set blinkStart
    // anew, which keeps it visible for the next 0.55 seconds.
    const double phase = std::fmod(Time::RealNow() - blinkStart, BlinkPeriod);
    caret->SetEnabled(acceptsInput && (isMarked || phase < BlinkPeriod / 2));

    RectTransform& line = caret->GetRectTransform();
    const Vector2 place = label->GetLayout().CaretAt(caretAt);
    // Capitals are 0.7 of the size high; the caret stands around their middle.
    Vector2 middle = place + Vector2(0, 0.35f * label->FontSize()) - label->GetRectTransform().GetRect().Center();
    ShowMark(middle);
    line.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    line.SetAnchoredPosition(middle);

    // A text that is longer than its field moves so that the caret stays in view.
    if (hasSeveralLines) return;
    RectTransform& shown = label->GetRectTransform();
    const RectTransform* view = shown.ParentRect();
    if (!view) return;
    const float caretX = shown.LocalPosition().x + place.x;
    const Rect room = view->GetRect();
    const float start = label->GetLayout().Lines().front().place.x + shown.LocalPosition().x;
    float shift = 0;
    if (caretX > room.Max().x) shift = room.Max().x - caretX;
    if (caretX < room.min.x) shift = room.min.x - caretX;
    // Overrides the two cases above: a text that fits but begins left of the field, as it can
    // after erasing, goes back to the left end.
    if (label->TextWidth() <= room.size.x && start < room.min.x) shift = room.min.x - start;
    if (shift != 0) shown.SetAnchoredPosition(shown.AnchoredPosition() + Vector2(shift, 0));
}

}  // namespace Engine
