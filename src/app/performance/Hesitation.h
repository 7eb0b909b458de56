#pragma once

#include <algorithm>
#include <array>
#include <cstddef>

namespace Vrumble {

/// Whatever is raised and has to be lowered again at once waits ever longer for its next rise.
class Hesitation {
public:
    bool IsWaiting() const { return left > 0; }

    void Advance(float seconds) {
        left -= seconds;
        sinceRise += seconds;
    }
    void OnRaised() { sinceRise = 0; }
    /// Returns whether the last rise was vain.
    bool OnLowered() {
        const bool isVain = sinceRise < AtOnce;
        if (isVain) {
            vainRises = std::min(vainRises + 1, Waits.size() - 1);
            left = Waits[vainRises];
        } else if (!IsWaiting() && vainRises > 0) {
            --vainRises;
        }
        sinceRise = AtOnce;
        return isVain;
    }

private:
    static constexpr float AtOnce = 1;  // s
    /// Seconds, by the number of vain rises. Half a minute after the first one the longest wait has begun.
    static constexpr std::array Waits{0.f, 1.f, 2.f, 4.f, 16.f, 60.f};

    std::size_t vainRises = 0;
    float left = 0;  ///< seconds until the next rise
    float sinceRise = AtOnce;
};

}  // namespace Vrumble
