#pragma once

#include <string>

#include "core/values/SplitedInt32.h"
#include "engine/base/OrderedMap.h"

namespace Vrumble {

class Mission;

/// How far the player is with the current mission, kept in "MissionUserData.json".
class MissionUserData {
    DECLARE_RECORD(MissionUserData)

public:
    static constexpr const char* kFileName = "MissionUserData.json";

    MissionUserData() = default;
    explicit MissionUserData(SplitedInt32 levelData) : levelData(levelData) {}
    explicit MissionUserData(const Mission& mission);

    /// The first mission when there is no file.
    static MissionUserData Load();
    static void Save(const MissionUserData& data);

    std::int16_t CurrentMission() const { return levelData.First(); }
    void SetCurrentMission(std::int16_t value) { levelData.SetFirst(value); }
    std::int16_t EndlessMission() const { return levelData.Second(); }
    void SetEndlessMission(std::int16_t value) { levelData.SetSecond(value); }
    /// Written only for those who read the file: the mission's own data decides.
    bool AllowAutoCompletion() const { return allowAutoCompletion; }
    /// 0 for a kind of score that isn't in it.
    std::int64_t GetProgress(const std::string& scoreTypeName) const;

    SplitedInt32 levelData;  ///< the mission's place, see `Mission`
    std::int32_t crashes = 0;
    float totalTime = 0;                             ///< seconds
    OrderedMap<std::string, std::int64_t> progress;  ///< by the full name of the kind of score

private:
    bool allowAutoCompletion = true;
};

}  // namespace Vrumble
