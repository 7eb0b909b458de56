#pragma once

#include <memory>
#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

/// Remembers the last period that the player has seen, and whether the prize that it offered was collected.
class IRatingSavedDataService {
public:
    virtual ~IRatingSavedDataService() = default;

    virtual bool IsRewardClaimed() const = 0;
    /// Empty before the first period.
    virtual std::string GetLastId() const = 0;
    virtual void SaveData(bool isClaimed, const std::string& lastId) = 0;
};

/// Keeps both in the registry.
class PrefsRatingSavedDataService final : public IRatingSavedDataService {
public:
    static std::unique_ptr<IRatingSavedDataService> CreateForVrumblePoints();
    static std::unique_ptr<IRatingSavedDataService> CreateForZombieMode();

    /// Raises MissingArgumentError for an empty key.
    PrefsRatingSavedDataService(std::string lastIdKey, std::string isClaimedKey);

    bool IsRewardClaimed() const override;
    std::string GetLastId() const override;
    void SaveData(bool isClaimed, const std::string& lastId) override;

private:
    std::string lastIdKey;
    std::string isClaimedKey;
};

}  // namespace Vrumble
