#pragma once

#include <cstdint>

#include "engine/types/Reflect.h"

namespace Engine {

/// A key by its place on the keyboard, named as on an English one, so that WASD stays together in every language.
/// Files store the numbers: new keys go to the end.
// clang-format off
enum class Key : std::uint8_t {
    None, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    Digit0, Digit1, Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Escape,  ///< also the back key of a phone
    Return, Space, Tab, Backspace, Delete, Insert, Home, End, PageUp, PageDown, Left, Right, Up, Down,
    LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt, Minus, Equals, Comma, Period,
};
// clang-format on
ENUM_NAMES(Key, None, A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z, Digit0, Digit1,
           Digit2, Digit3, Digit4, Digit5, Digit6, Digit7, Digit8, Digit9, F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11,
           F12, Escape, Return, Space, Tab, Backspace, Delete, Insert, Home, End, PageUp, PageDown, Left, Right, Up,
           Down, LeftShift, RightShift, LeftControl, RightControl, LeftAlt, RightAlt, Minus, Equals, Comma, Period)

inline constexpr std::size_t KeyCount = static_cast<std::size_t>(Key::Period) + 1;

}  // namespace Engine
