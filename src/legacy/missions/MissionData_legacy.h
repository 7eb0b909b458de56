#pragma once

#include <cstdint>

#include "core/Vrumble.h"
#include "engine/assets/Asset.h"

namespace Vrumble::Legacy {

/// A kind of mission of the first game. Its description is the text "MISSION_" and the asset's name in capitals.
class MissionData_legacy final : public Asset {
    DECLARE_TYPE(MissionData_legacy)

public:
    enum class Types { Time, Destroy, Score, Event, Combo };

    Types counts = Types::Time;
    std::int32_t start = 0;  ///< the target at level 0
    std::int32_t step = 0;   ///< what each level adds to it
};
ENUM_NAMES(MissionData_legacy::Types, Time, Destroy, Score, Event, Combo)

}  // namespace Vrumble::Legacy
