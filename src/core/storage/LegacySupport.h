#pragma once

#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

/// Stored data of earlier versions in today's words.
class LegacySupport {
public:
    class Score {
    public:
        struct RenamedKey {
            const char* oldName;
            const char* newName;
        };
        static constexpr RenamedKey RenamedKeys[] = {
            {"DropDonut", "environment.drop_donut"},
            {"ScoreGoal", "environment.score_goal"},
            {"DestroyLamppost", "vrumble.lamppost"},
            {"DestroyNeutralCars", "vrumble.parked_car"},
            {"DestroyBillboards", "vrumble.billboard"},
            {"DestroyCops", "kill.cop"},
            {"PizzaEat", "collect.pizza"},
            {"VrumblePoints", "earn.vrumble_points"},
            {"PlayGames", "play.game"},
        };

        /// Moves each count under an old key to the new one, in place of what stands there. Takes any map from text.
        template <class Counts>
        static void TranslateOldTypesToNew(Counts& score) {
            for (const auto& [oldName, newName] : RenamedKeys) {
                const auto found = score.find(oldName);
                if (found == score.end()) continue;
                const auto count = found->second;
                score.erase(found);
                score[newName] = count;
                UnsetAmplitudeProperty(oldName);
            }
        }
    };

    /// The player's property of that old name leaves the analytics.
    static void UnsetAmplitudeProperty(const std::string& oldName);
};

}  // namespace Vrumble
