#pragma once

#include <vector>

#include "core/localization/LocalizableString.h"
#include "core/settings/ScriptableSettings.h"
#include "engine/ui/Sprite.h"

namespace Vrumble::Tips {

/// One thing worth knowing.
struct Tip {
    REFLECT_RECORD(Tip, FIELDS(header, description, image, timelineLevel, missionNumber) NEEDED(image))

    LocalizableString header;
    LocalizableString description;
    Handle<Sprite> image;
    std::int32_t timelineLevel = 0;  ///< whose reward the player has to have; 0: none
    std::int32_t missionNumber = 0;  ///< that the player has to be past; missions count from 0, so -1 is always past

    bool IsAvailable() const;
};

/// What players are told while they wait.
class TipsSettings final : public ScriptableSettings<TipsSettings> {
public:
    DECLARE_TYPE(TipsSettings)

    /// The tips that suit the player's progress.
    std::vector<Tip> AvailableTips() const;

    std::vector<Tip> tips;
};

}  // namespace Vrumble::Tips
