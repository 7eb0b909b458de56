#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "app/profile/OfferInfo.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Fills the profile's two slots for offers, each from a schedule of its own that goes round and round.
class ScheduledDoubleOfferSelector {
    DECLARE_RECORD(ScheduledDoubleOfferSelector)
public:
    static constexpr const char* kFileName = "offerqueue.cache";

    struct OfferSerializedConfig {
        DECLARE_RECORD(OfferSerializedConfig)
        std::string id;
        std::uint8_t dueHours = 0;  ///< how long it stays in its slot
    };
    using Schedule = std::vector<OfferSerializedConfig>;

    /// The next place in each schedule, as the file holds it.
    struct Cache {
        DECLARE_RECORD(Cache)
        std::int32_t index1 = 0;
        std::int32_t index2 = 0;

        bool operator==(const Cache&) const = default;
    };

    /// Slots that are empty or over, or were filled while the clock was wrong, take their next offer. A bought offer
    /// keeps its slot until its time is over.
    void Initialize() const { ActualizeFromCache(); }
    void ActualizeFromCache() const;
    static OfferData ValidateData(OfferData data, const Schedule& schedule, std::int32_t& startIndex);

private:
    Schedule _schedule1;
    Schedule _schedule2;
};

}  // namespace Vrumble
