#pragma once

#include <cstdint>
#include <string>

#include "world/interaction/listeners/BaseListenerComponent.h"

namespace Vrumble {

/// Counts the thing, and gives points for it.
class ScoreTypeAccrue final : public BaseListenerComponent {
    DECLARE_TYPE(ScoreTypeAccrue)
public:
    const std::string& ScoreEventType() const { return scoreEventType; }
    void SetScoreEventType(std::string fullName) { scoreEventType = std::move(fullName); }

protected:
    void OnValidationSucceed(const Interaction&) override;

private:
    std::string scoreEventType;  ///< full name of a score type, such as "vrumble.billboard"; "" counts nothing
    std::int32_t vrumblePoints = 0;
};

}  // namespace Vrumble
