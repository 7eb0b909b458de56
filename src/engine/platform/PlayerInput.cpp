/*
 * Translates SDL's events into calls on `InputQueue`. The mouse acts as touch 0 and fingers get
 * touch numbers from 1 up, with places converted to the picture's pixels, y up. Key events also
 * record whether a command modifier is held, which decides if the text events after them count as
 * typing. Separately, `FollowTextWish` keeps SDL's text input in step with what `Input` wants.
 */
#include "engine/platform/PlayerInput.h"

#include <SDL.h>

#include <algorithm>
#include <limits>
#include <memory>
#include <string>

#include "engine/input/Input.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Display.h"

namespace Engine {
namespace {

// Marks a free place in `fingers`.
constexpr std::int64_t Nobody = std::numeric_limits<std::int64_t>::min();

// Needs the enumerators of `Key` to follow each other as SDL's codes do, for letters, the digits 1
// to 9 and F1 to F12.
constexpr Key Shifted(Key first, int steps) {
    return static_cast<Key>(static_cast<int>(first) + steps);
}

Key KeyOf(const SDL_Keysym& pressed) {
    const SDL_Scancode code = pressed.scancode;
    if (code >= SDL_SCANCODE_A && code <= SDL_SCANCODE_Z) return Shifted(Key::A, code - SDL_SCANCODE_A);
    if (code >= SDL_SCANCODE_1 && code <= SDL_SCANCODE_9) return Shifted(Key::Digit1, code - SDL_SCANCODE_1);
    if (code >= SDL_SCANCODE_F1 && code <= SDL_SCANCODE_F12) return Shifted(Key::F1, code - SDL_SCANCODE_F1);
    switch (code) {
        case SDL_SCANCODE_0:
            // SDL puts 0 behind 9, so it can't be part of the range above.
            return Key::Digit0;
        // Android's back button.
        case SDL_SCANCODE_AC_BACK:
        case SDL_SCANCODE_ESCAPE:
            return Key::Escape;
        case SDL_SCANCODE_KP_ENTER:
        case SDL_SCANCODE_RETURN:
            return Key::Return;
        case SDL_SCANCODE_SPACE:
            return Key::Space;
        case SDL_SCANCODE_TAB:
            return Key::Tab;
        case SDL_SCANCODE_BACKSPACE:
            return Key::Backspace;
        case SDL_SCANCODE_DELETE:
            return Key::Delete;
        case SDL_SCANCODE_INSERT:
            return Key::Insert;
        case SDL_SCANCODE_HOME:
            return Key::Home;
        case SDL_SCANCODE_END:
            return Key::End;
        case SDL_SCANCODE_PAGEUP:
            return Key::PageUp;
        case SDL_SCANCODE_PAGEDOWN:
            return Key::PageDown;
        case SDL_SCANCODE_LEFT:
            return Key::Left;
        case SDL_SCANCODE_RIGHT:
            return Key::Right;
        case SDL_SCANCODE_UP:
            return Key::Up;
        case SDL_SCANCODE_DOWN:
            return Key::Down;
        case SDL_SCANCODE_LSHIFT:
            return Key::LeftShift;
        case SDL_SCANCODE_RSHIFT:
            return Key::RightShift;
        case SDL_SCANCODE_LCTRL:
            return Key::LeftControl;
        case SDL_SCANCODE_RCTRL:
            return Key::RightControl;
        case SDL_SCANCODE_LALT:
            return Key::LeftAlt;
        case SDL_SCANCODE_RALT:
            return Key::RightAlt;
        case SDL_SCANCODE_MINUS:
            return Key::Minus;
        case SDL_SCANCODE_EQUALS:
            return Key::Equals;
        case SDL_SCANCODE_COMMA:
            return Key::Comma;
        case SDL_SCANCODE_PERIOD:
            return Key::Period;
        default:
            return Key::None;
    }
}

/// By the key's place, so that it is the same in every language.
bool MeansPaste(Key key, int modifiers) {
    return (key == Key::V && (modifiers & KMOD_CTRL)) || (key == Key::Insert && (modifiers & KMOD_SHIFT));
}

// SDL's buffer has to be freed with SDL_free; the string is copied out before that happens.
std::string ClipboardText() {
    const std::unique_ptr<char, decltype(&SDL_free)> text(::SDL_GetClipboardText(), SDL_free);
    return text ? text.get() : "";
}

/// From the window's points, y down, to the picture's pixels, y up.
Vector2 PlaceInWindow(Uint32 windowId, int x, int y) {
    int width = 0;
    int height = 0;
    if (SDL_Window* window = ::SDL_GetWindowFromID(windowId)) ::SDL_GetWindowSize(window, &width, &height);
    // A window that is gone leaves both at 0, which would be divided by below.
    if (width == 0 || height == 0) return {};
    // With a window of 800 by 600 points and a picture of 1600 by 1200 pixels, the point (200,
    // 150) becomes (400, 900).
    return {float(x) * float(Display::Width()) / float(width),
            float(height - y) * float(Display::Height()) / float(height)};
}

// SDL gives a finger's place as fractions from 0 to 1, y down, so no window size is needed.
Vector2 PlaceOf(const SDL_TouchFingerEvent& finger) {
    return {finger.x * float(Display::Width()), (1 - finger.y) * float(Display::Height())};
}

}  // namespace

void PlayerInput::Read(const SDL_Event& event) {
    switch (event.type) {
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            ReadKey(event.key);
            break;
        case SDL_TEXTINPUT:
            // With Ctrl or the GUI key held, a letter is part of a shortcut and not text. Pasting
            // isn't affected, as `ReadKey` types the clipboard itself.
            if (!isOrdering) InputQueue::Type(event.text.text);
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT)
                InputQueue::BeginTouch(0, PlaceInWindow(event.button.windowID, event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION:
            InputQueue::MoveTouch(0, PlaceInWindow(event.motion.windowID, event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT) InputQueue::EndTouch(0);
            break;
        case SDL_MOUSEWHEEL:
            InputQueue::TurnWheel({event.wheel.preciseX, event.wheel.preciseY});
            break;
        case SDL_FINGERDOWN:
            InputQueue::BeginTouch(Begin(event.tfinger.fingerId), PlaceOf(event.tfinger));
            break;
        case SDL_FINGERMOTION:
            InputQueue::MoveTouch(Find(event.tfinger.fingerId), PlaceOf(event.tfinger));
            break;
        case SDL_FINGERUP: {
            const int id = Find(event.tfinger.fingerId);
            InputQueue::EndTouch(id);
            // Frees the place without erasing it, which would shift the numbers of fingers still
            // down.
            if (id > 0) fingers[std::size_t(id - 1)] = Nobody;
            break;
        }
    }
}

void PlayerInput::ReadKey(const SDL_KeyboardEvent& event) {
    // Set before unknown keys are dropped, so that these refresh it too.
    isOrdering = event.keysym.mod & (KMOD_CTRL | KMOD_GUI);
    const Key key = KeyOf(event.keysym);
    if (key == Key::None) return;
    if (event.type == SDL_KEYUP) return InputQueue::ReleaseKey(key);
    // Repeats of a held key arrive here as presses as well, so holding the paste keys pastes
    // repeatedly.
    InputQueue::PressKey(key);
    if (Input::IsTextWanted() && MeansPaste(key, event.keysym.mod)) InputQueue::Type(ClipboardText());
}

// A finger that is already down keeps its number; a new one takes the first free place. If fingers
// 7 and 9 are touches 1 and 2 and 7 is lifted, the next finger becomes 1 while 9 stays 2.
int PlayerInput::Begin(std::int64_t finger) {
    if (const int id = Find(finger); id > 0) return id;
    const auto free = std::ranges::find(fingers, Nobody);
    if (free != fingers.end()) {
        *free = finger;
    } else {
        fingers.push_back(finger);
    }
    return Find(finger);
}

// The index plus one, since 0 is the mouse; -1 for a finger that isn't listed.
int PlayerInput::Find(std::int64_t finger) const {
    const auto found = std::ranges::find(fingers, finger);
    return found == fingers.end() ? -1 : static_cast<int>(found - fingers.begin()) + 1;
}

// Can be called again and again: SDL hears of it only when the wish has changed. As the two differ
// by then, flipping the flag equals taking over the wish.
void PlayerInput::FollowTextWish() {
    if (isTextWanted == Input::IsTextWanted()) return;
    isTextWanted = !isTextWanted;
    if (isTextWanted) {
        ::SDL_StartTextInput();
    } else {
        ::SDL_StopTextInput();
    }
}

}  // namespace Engine
