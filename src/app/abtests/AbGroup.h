#pragma once

#include <cstdint>
#include <string>

#include "core/Vrumble.h"
#include "engine/base/Format.h"

namespace Vrumble {

struct AbGroup_NetworkProxy;

/// The player's group in one A/B test. Stored as a byte: the number in the lowest two bits, then whether the test is
/// still running.
class AbGroup {
public:
    static constexpr std::uint8_t GROUP_MASK = 3;
    static constexpr std::uint8_t STATUS_MASK = 4;

    /// Groups of tests that aren't running.
    static const AbGroup Empty, Control, Experimental;

    constexpr AbGroup() = default;
    constexpr explicit AbGroup(std::uint8_t data) : data(data) {}
    constexpr AbGroup(int group, bool isActive)
        : data(std::uint8_t((isActive ? STATUS_MASK : 0) | (group & GROUP_MASK))) {}
    static AbGroup FromProxy(const AbGroup_NetworkProxy& proxy);

    constexpr std::uint8_t Data() const { return data; }
    /// 0 to 3; 0 is the control group.
    constexpr int Number() const { return data & GROUP_MASK; }
    constexpr bool IsActive() const { return data & STATUS_MASK; }
    /// 1 while the test is running, else 0.
    constexpr int Status() const { return IsActive(); }
    constexpr bool IsExperimental() const { return Number() != 0; }
    constexpr bool IsControl() const { return Number() == 0; }

    constexpr bool operator==(const AbGroup&) const = default;
    std::string ToString() const { return Format("group status {0}, value {1}", Status(), Number()); }

private:
    std::uint8_t data = 0;
};

inline constexpr AbGroup AbGroup::Empty;
inline constexpr AbGroup AbGroup::Control(0, false);
inline constexpr AbGroup AbGroup::Experimental(1, false);

}  // namespace Vrumble
