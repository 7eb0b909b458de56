/*
 * Takes in what the player does and answers questions about it for one frame at a time. The
 * InputQueue functions only append small functions to the queue; Update then clears the marks of
 * the last frame, applies the queue in order and raises the event. A report that returns false
 * stays at the front and holds back all behind it, so the order is kept. The Input functions read
 * the same shared State, whose keys, touches, keystrokes and wheel change only within Update.
 */
#include "engine/input/Input.h"

#include <algorithm>
#include <array>
#include <deque>
#include <functional>
#include <optional>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/Device.h"

namespace Engine {
namespace {

// isDown lasts from press to release, while the other two last until the next BeginFrame. Normally
// at most one of those is set, as presses and releases wait for each other; ReleaseAll can set
// both.
struct KeyState {
    bool isDown = false;
    bool wentDown = false;
    bool cameUp = false;
};

struct State {
    std::array<KeyState, KeyCount> keys;
    std::vector<Touch> touches;
    std::vector<Input::Keystroke> keystrokes;
    Vector2 pointer;
    Vector2 wheel;
    std::optional<bool> isByFinger;
    bool isTextWanted = false;

    /// Each takes one report in. False when it has to wait for the next frame.
    std::deque<std::function<bool(State&)>> queue;
    Event<> updated;

    KeyState& Of(Key key) { return keys[static_cast<std::size_t>(key)]; }

    // Skips touches that are over, though these stay in the list for their last frame.
    Touch* FindTouch(int id) {
        const auto found = std::ranges::find_if(touches, [id](const Touch& t) { return t.id == id && !t.IsOver(); });
        return found == touches.end() ? nullptr : &*found;
    }

    void BeginFrame() {
        for (KeyState& key : keys) key.wentDown = key.cameUp = false;
        // Has to come before the loop below, which would turn Ended into Held and so keep finished
        // touches for good.
        std::erase_if(touches, [](const Touch& touch) { return touch.IsOver(); });
        for (Touch& touch : touches) {
            touch.phase = TouchPhase::Held;
            touch.movement = {};
        }
        keystrokes.clear();
        wheel = {};
    }

    // A key that was up gets no mark, so ReleaseAll can go over all keys.
    void Release(KeyState& key) {
        key.cameUp |= key.isDown;
        key.isDown = false;
    }
};

State& Now() {
    static FirstUse<State> state;
    return state;
}

void Queue(std::function<bool(State&)> report) {
    Now().queue.push_back(std::move(report));
}

struct NamedAxis {
    std::string_view name;
    std::array<Key, 2> lower;
    std::array<Key, 2> upper;
};
constexpr NamedAxis Axes[] = {
    {"Horizontal", {Key::Left, Key::A}, {Key::Right, Key::D}},
    {"Vertical", {Key::Down, Key::S}, {Key::Up, Key::W}},
};

struct NamedButton {
    std::string_view name;
    std::array<Key, 2> keys;
};
// Key::None only fills the second place; its state stays up as long as no report presses it.
constexpr NamedButton Buttons[] = {
    {"Submit", {Key::Return, Key::Space}},
    {"Cancel", {Key::Escape, Key::None}},
};

template <class Named, std::size_t N>
const Named& FindNamed(const Named (&list)[N], std::string_view name, const char* kind) {
    const auto found = std::ranges::find(list, name, &Named::name);
    if (found == std::end(list)) throw ArgumentError("there is no " + (kind + (" \"" + std::string(name)) + '"'));
    return *found;
}

}  // namespace

bool Input::WentDown(Key key) {
    return Now().Of(key).wentDown;
}

bool Input::IsDown(Key key) {
    return Now().Of(key).isDown;
}

bool Input::CameUp(Key key) {
    return Now().Of(key).cameUp;
}

bool Input::AnyWentDown() {
    return std::ranges::any_of(Now().keys, &KeyState::wentDown) ||
           std::ranges::any_of(Touches(), [](const Touch& touch) { return touch.phase == TouchPhase::Began; });
}

bool Input::AnyIsDown() {
    return std::ranges::any_of(Now().keys, &KeyState::isDown) ||
           std::ranges::any_of(Touches(), [](const Touch& touch) { return !touch.IsOver(); });
}

const std::vector<Touch>& Input::Touches() {
    return Now().touches;
}

Vector2 Input::PointerPosition() {
    return Now().pointer;
}

bool Input::IsByFinger() {
    return Now().isByFinger.value_or(Device::Current().hasTouchScreen);
}

Vector2 Input::Wheel() {
    return Now().wheel;
}

float Input::Axis(std::string_view name) {
    // Looked up before the text check, so that a wrong name raises even while somebody types.
    const NamedAxis& axis = FindNamed(Axes, name, "axis");
    if (IsTextWanted()) return 0;  // the keys are letters now
    // Two keys of one side count once: Left with A gives 0 - 1 = -1, and Left with Right gives 1 -
    // 1 = 0.
    return float(std::ranges::any_of(axis.upper, IsDown)) - float(std::ranges::any_of(axis.lower, IsDown));
}

bool Input::ButtonWentDown(std::string_view name) {
    return std::ranges::any_of(FindNamed(Buttons, name, "button").keys, WentDown);
}

bool Input::IsButtonDown(std::string_view name) {
    return std::ranges::any_of(FindNamed(Buttons, name, "button").keys, IsDown);
}

// True as soon as one of its keys comes up, even if the other is still held.
bool Input::ButtonCameUp(std::string_view name) {
    return std::ranges::any_of(FindNamed(Buttons, name, "button").keys, CameUp);
}

const std::vector<Input::Keystroke>& Input::Keystrokes() {
    return Now().keystrokes;
}

bool Input::IsTextWanted() {
    return Now().isTextWanted;
}

void Input::SetTextWanted(bool value) {
    Now().isTextWanted = value;
}

Event<>& Input::Updated() {
    return Now().updated;
}

// Each report waits for at most one frame, because BeginFrame removes whatever it waited for.
// Reports queued by a handler of the event are taken in at the next Update, as the loop is over by
// then.
void Input::Update() {
    State& state = Now();
    state.BeginFrame();
    while (!state.queue.empty() && state.queue.front()(state)) state.queue.pop_front();
    state.updated.RaiseGuarded();
}

void InputQueue::PressKey(Key key) {
    Queue([key](State& state) {
        KeyState& pressed = state.Of(key);
        // A release and a new press need a frame each. Press, release, press and release queued
        // together show as down, up, down, up in four frames.
        if (pressed.cameUp) return false;
        // A repeat of a held key adds a keystroke below but leaves wentDown as it was.
        pressed.wentDown |= !pressed.isDown;
        pressed.isDown = true;
        state.isByFinger = false;
        state.keystrokes.push_back({
            .key = key,
            .shift = state.Of(Key::LeftShift).isDown || state.Of(Key::RightShift).isDown,
            .control = state.Of(Key::LeftControl).isDown || state.Of(Key::RightControl).isDown,
        });
        return true;
    });
}

void InputQueue::ReleaseKey(Key key) {
    Queue([key](State& state) {
        KeyState& released = state.Of(key);
        // Waits until the press has been seen for a frame.
        if (released.wentDown) return false;
        state.Release(released);
        return true;
    });
}

void InputQueue::Type(std::string text) {
    Queue([text = std::move(text)](State& state) {
        state.keystrokes.push_back({.text = text});
        return true;
    });
}

// No two touches in the list share an id: a second begin is dropped while the first touch lasts,
// and waits while that one shows its end.
void InputQueue::BeginTouch(int id, Vector2 position) {
    Queue([=](State& state) {
        // The last touch of that id shows its end for a frame.
        if (std::ranges::find(state.touches, id, &Touch::id) != state.touches.end())
            return state.FindTouch(id) != nullptr;
        state.touches.push_back({.id = id, .position = position});
        state.isByFinger = id != 0;
        if (id == 0) state.pointer = position;
        return true;
    });
}

void InputQueue::MoveTouch(int id, Vector2 position) {
    Queue([=](State& state) {
        if (Touch* touch = state.FindTouch(id)) {
            // The touch shows where it began for a whole frame; a move to the same place changes
            // nothing and need not wait.
            if (touch->phase == TouchPhase::Began && !(touch->position == position)) return false;
            // Several moves in a frame add up: from x 0 to 3 and on to 5 gives a movement of 3 + 2
            // = 5.
            touch->movement += position - touch->position;
            touch->position = position;
        }
        if (id == 0) state.pointer = position;
        return true;
    });
}

void InputQueue::EndTouch(int id) {
    Queue([=](State& state) {
        Touch* touch = state.FindTouch(id);
        // Dropped instead of waiting, since a touch that never comes would block the queue.
        if (!touch) return true;
        if (touch->phase == TouchPhase::Began) return false;
        touch->phase = TouchPhase::Ended;
        return true;
    });
}

void InputQueue::TurnWheel(Vector2 turns) {
    Queue([=](State& state) {
        state.wheel += turns;
        return true;
    });
}

// Does not wait as ReleaseKey and EndTouch do, so a touch that began in this frame may go straight
// to Cancelled. Reports queued later still follow.
void InputQueue::ReleaseAll() {
    Queue([](State& state) {
        for (KeyState& key : state.keys) state.Release(key);
        for (Touch& touch : state.touches)
            if (!touch.IsOver()) touch.phase = TouchPhase::Cancelled;
        return true;
    });
}

void InputQueue::Tap(Vector2 position, int id) {
    BeginTouch(id, position);
    EndTouch(id);
}

void InputQueue::TapKey(Key key) {
    PressKey(key);
    ReleaseKey(key);
}

}  // namespace Engine
