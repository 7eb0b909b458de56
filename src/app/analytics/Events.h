#pragma once

#include "app/adverts/ShowResult.h"
#include "app/analytics/EPSource.h"
#include "app/profile/TutorialStep.h"

/// The game's analytics events by category. An event is named after its category and its builder: "SESSION_FIRST".
/// `EVENT::SESSION::CUSTOM("NETWORK")` makes one that has no builder.
///
/// The subsystems add the events that carry their own types to these namespaces, each in a header of its own.
namespace Vrumble::EVENT {

inline constexpr const char* AF_LEVEL_COMPLETION = "";

namespace KEY {
inline constexpr const char* DAILY_MISSION_REWARDS = "daily_mission_rewards";
}

namespace USER {
inline constexpr EPSource CUSTOM("USER");
/// The player's app has another version than last time.
EventParams UPDATE(const std::string& from, const std::string& to);
EventParams UPDATE(const std::string& from, const std::string& to, const std::string& comment);
/// Developers' builds don't send this event.
EventParams ACCESS_GRANTED(const std::string& type);
}  // namespace USER

namespace LEAGUE {
inline constexpr EPSource CUSTOM("LEAGUE");
EventParams START(int level, std::int64_t id);
EventParams END(int level, std::int64_t id, int place, int contestants);
}  // namespace LEAGUE

namespace SESSION {
inline constexpr EPSource CUSTOM("SESSION");
EventParams FIRST();
EventParams LAUNCH();
/// The player has turned to another program.
EventParams UNFOCUS();
EventParams PROFILE_CHANGE_NAME(const std::string& prevName, const std::string& newName);
EventParams PROFILE_CHANGE_AVATAR(int index_from, int index_to);
EventParams FIRST_GARAGE();
EventParams DAILY_BONUS(int day);
EventParams DAILY_MISSION_REWARDED();
EventParams FUEL(const std::string& subtype);
EventParams FPS(double average);
EventParams SPECIAL_EVENT(const std::string& type);
}  // namespace SESSION

namespace SCENE {
inline constexpr EPSource CUSTOM("SCENE");
EventParams LOADED(const std::string& scene_name);
EventParams LOADED(const std::string& scene_name, double loading_time, double idle_time);
}  // namespace SCENE

namespace TUTORIAL {
inline constexpr EPSource CUSTOM("TUTORIAL");
EventParams STEP_COMPLETE(TutorialSystem::TutorialStep step, TutorialSystem::StepCompletionMode mode);
/// Tells the attribution service alone.
void COMPLETED_LOG_AF();
}  // namespace TUTORIAL

namespace UI {
inline constexpr EPSource CUSTOM("UI");
EventParams OPEN(const std::string& window);
EventParams CLOSE(const std::string& window);
EventParams CLICK(const std::string& button, const std::string& location = "");
EventParams SHOW(const std::string& element, const std::string& location = "");
}  // namespace UI

namespace ADS {
inline constexpr EPSource CUSTOM("ADS");
/// The app events hear of a click, too.
EventParams STARTED(const std::string& location);
/// Named after the result. The app events hear of an impression, too.
EventParams SHOWED(ShowResult result);
/// An interstitial and a rewarded advert were shown; they tell the attribution service alone.
void IBA_LOG();
void RVA_LOG();
}  // namespace ADS

namespace CAR {
inline constexpr EPSource CUSTOM("CAR");
EventParams OPEN(const std::string& modelName);
EventParams SELECT(const std::string& modelName);
}  // namespace CAR

namespace MODE {
inline constexpr EPSource CUSTOM("MODE");
EventParams REVIVE(const std::string& reviveType);
/// A powerup helps the player.
EventParams POWERUP(const std::string& powerup);
}  // namespace MODE

namespace MISSION {
inline constexpr EPSource CUSTOM("MISSION");
}  // namespace MISSION

namespace REWARD {
inline constexpr EPSource CUSTOM("REWARD");
EventParams ADS();
EventParams GAMEPLAY();
}  // namespace REWARD

namespace INAPP {
inline constexpr EPSource CUSTOM("INAPP");
}  // namespace INAPP

}  // namespace Vrumble::EVENT
