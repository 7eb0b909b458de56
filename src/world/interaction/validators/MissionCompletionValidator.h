#pragma once

#include "world/interaction/validators/InteractionValidator.h"

namespace Vrumble {

/// Holds once all quests of the current mission are done.
class MissionCompletionValidator final : public InteractionValidator {
    DECLARE_TYPE(MissionCompletionValidator)
public:
    bool IsValid(const Interaction&) const override;
};

}  // namespace Vrumble
