/*
 * Packs visibility and transition into one small value that can be compared, combined and switched
 * bit by bit. An animated hide can go 1, 3, 2, 0: the transition bit is set, the visibility bit
 * cleared, and the transition bit cleared at the end. IsShowing() turns false only at 0.
 */
#pragma once

#include <compare>
#include <cstdint>
#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

/// Whether something is visible (bit 0), and whether it is on its way from one to the other (bit 1).
class ShowState {
public:
    static constexpr std::uint8_t SHOW_MASK = 1;
    static constexpr std::uint8_t TRANSITION_MASK = 2;

    static const ShowState Hiding, Showing, HidingAnimate, ShowingAnimate;

    // Implicit, so that masks and plain numbers can stand beside a state in the operators below.
    constexpr ShowState(std::uint8_t data = 0) : data(data) {}
    static constexpr ShowState Create(bool isShowing) { return isShowing ? SHOW_MASK : 0; }

    /// Something that is still on its way out counts as showing.
    constexpr bool IsShowing() const { return data != 0; }
    constexpr bool IsTransiting() const { return data & TRANSITION_MASK; }
    constexpr ShowState SwitchVisibility() { return *this = *this ^ SHOW_MASK; }
    constexpr ShowState SwitchTransitionStatus() { return *this = *this ^ TRANSITION_MASK; }

    constexpr std::uint8_t Data() const { return data; }
    std::string ToString() const { return std::to_string(data); }

    // Orders by the raw value: Hiding, Showing, HidingAnimate, ShowingAnimate. The default also
    // supplies ==.
    friend constexpr auto operator<=>(ShowState, ShowState) = default;
    friend constexpr ShowState operator|(ShowState a, ShowState b) { return Cut(a.data | b.data); }
    friend constexpr ShowState operator&(ShowState a, ShowState b) { return Cut(a.data & b.data); }
    friend constexpr ShowState operator^(ShowState a, ShowState b) { return Cut(a.data ^ b.data); }
    friend constexpr ShowState operator+(ShowState a, std::uint8_t b) { return Cut(a.data + b); }
    friend constexpr ShowState operator-(ShowState a, std::uint8_t b) { return Cut(a.data - b); }
    constexpr ShowState& operator++() { return *this = *this + 1; }
    constexpr ShowState& operator--() { return *this = *this - 1; }

private:
    // Keeps the low eight bits, so sums wrap: 0 - 1 becomes 255, which has both flags set.
    static constexpr ShowState Cut(int value) { return static_cast<std::uint8_t>(value); }

    std::uint8_t data;
};

// The class is incomplete within its own body, so its constants are only declared there and get
// their values here.
inline constexpr ShowState ShowState::Hiding = 0;
inline constexpr ShowState ShowState::Showing = 1;
inline constexpr ShowState ShowState::HidingAnimate = 2;
inline constexpr ShowState ShowState::ShowingAnimate = 3;

}  // namespace Vrumble
