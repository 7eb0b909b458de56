#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "engine/math/Color.h"

namespace Vrumble::ScoreSystem {

/// What a quick series of points is worth.
class VrumbleComboSettings : public ScriptableSettings<VrumbleComboSettings> {
    DECLARE_TYPE(VrumbleComboSettings)

public:
    /// One level of the combo.
    struct Combo {
        REFLECT_RECORD(Combo, FIELDS(label, multiplier, vrumbleEventsRequired, color))

        std::string label;
        std::uint16_t multiplier = 1;
        std::int32_t vrumbleEventsRequired = 0;  ///< one more gain than this reaches the level
        Color color{1, 235 / 255.f, 4 / 255.f, 1};

        std::string ToString() const;
    };

    static const std::vector<Combo>& DefaultCombos();

    float ComboTimeout() const { return comboTimeout; }
    const std::vector<Combo>& Combos() const { return combos.empty() ? DefaultCombos() : combos; }

private:
    float comboTimeout = 5;     ///< seconds after the last gain
    std::vector<Combo> combos;  ///< the lowest level first; the default ones when there are none
};

}  // namespace Vrumble::ScoreSystem
