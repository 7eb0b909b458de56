#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// What is shown over a window, as flags.
enum class OverlayOptions {
    None = 0,
    BackBtn = 1,
    HomeBtn = 2,
    Both = 3,
    MoneyBar = 4,
    All = 7,
    ShowPrev = 8,  ///< the window before stays visible under it
};
ENUM_NAMES(OverlayOptions, None, BackBtn, HomeBtn, Both, MoneyBar, All, ShowPrev)

constexpr OverlayOptions operator|(OverlayOptions a, OverlayOptions b) {
    return static_cast<OverlayOptions>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr bool HasFlag(OverlayOptions options, OverlayOptions flag) {
    return static_cast<int>(options) & static_cast<int>(flag);
}

}  // namespace Vrumble
