/*
 * Builds the game's analytics events by category and leaves the sending to the caller. A builder
 * starts from its namespace's CUSTOM source, adds parameters through the chainable methods of
 * EventParams and returns the event by value, so the caller can add more before Log(). Work that
 * must follow the sending is attached as a log action. The void functions return no event and tell
 * the attribution service at once.
 */
#include "app/analytics/Events.h"

#include "app/analytics/EventManager.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/platform/services/Attribution.h"

namespace Vrumble::EVENT {

EventParams USER::UPDATE(const std::string& from, const std::string& to) {
    return CUSTOM("UPDATE").Param("from", from).Param("to", to);
}
EventParams USER::UPDATE(const std::string& from, const std::string& to, const std::string& comment) {
    // Extends the shorter overload, so both share one event name and the keys "from" and "to".
    return UPDATE(from, to).Param("comment", comment);
}
EventParams USER::ACCESS_GRANTED(const std::string& type) {
    // The build type travels with the event and takes effect at Log(), not here.
    return CUSTOM("ACCESS_GRANTED").Subtype(type).SetBuildType(BuildType::Release);
}

EventParams LEAGUE::START(int level, std::int64_t id) {
    return CUSTOM("START").Param("level", level).Param("id", id);
}
EventParams LEAGUE::END(int level, std::int64_t id, int place, int contestants) {
    return CUSTOM("END").Param("level", level).Param("id", id).Param("place", place).Param("contestants", contestants);
}

EventParams SESSION::FIRST() {
    return CUSTOM("FIRST");
}
EventParams SESSION::LAUNCH() {
    return CUSTOM("LAUNCH");
}
EventParams SESSION::UNFOCUS() {
    return CUSTOM("UNFOCUS").CurrentMode();
}

EventParams SESSION::PROFILE_CHANGE_NAME(const std::string& prevName, const std::string& newName) {
    return CUSTOM("PROFILE_CHANGE_NAME").Param("prev", prevName).Param("new", newName);
}
EventParams SESSION::PROFILE_CHANGE_AVATAR(int index_from, int index_to) {
    return CUSTOM("PROFILE_CHANGE_AVATAR").Param("index_from", index_from).Param("index_to", index_to);
}
EventParams SESSION::FIRST_GARAGE() {
    return CUSTOM("FIRST_GARAGE");
}
EventParams SESSION::DAILY_BONUS(int day) {
    return CUSTOM("DAILY_BONUS").Param("day", day);
}
EventParams SESSION::DAILY_MISSION_REWARDED() {
    return CUSTOM("DAILY_MISSION_REWARDED");
}
EventParams SESSION::FUEL(const std::string& subtype) {
    return CUSTOM("FUEL").Subtype(subtype);
}
EventParams SESSION::FPS(double average) {
    // A double picks the overload of Value that rounds to thousandths, so 59.94321 is stored as
    // 59.943.
    return CUSTOM("FPS").Value(average);
}
EventParams SESSION::SPECIAL_EVENT(const std::string& type) {
    return CUSTOM("SPECIAL_EVENT").Subtype(type);
}

EventParams SCENE::LOADED(const std::string& scene_name) {
    return CUSTOM("LOADED").Param("scene_name", scene_name);
}
EventParams SCENE::LOADED(const std::string& scene_name, double loading_time, double idle_time) {
    return LOADED(scene_name).Param("loading_time", loading_time).Param("idle_time", idle_time);
}

EventParams TUTORIAL::STEP_COMPLETE(TutorialSystem::TutorialStep step, TutorialSystem::StepCompletionMode mode) {
    // Kept in a variable because the log action below is added for one step only.
    EventParams event = CUSTOM("STEP_COMPLETE")
                            .Param("step_name", Format("{0}", step))
                            .Param("step_number", int(step))
                            .Param("completion_mode", Format("{0}", mode));
    // Runs after the event was sent, so building the event without logging it reports no
    // completion.
    if (step == TutorialSystem::TutorialStep::RearMove) event.AddLogAction([](EventParams&) { COMPLETED_LOG_AF(); });
    return event;
}
void TUTORIAL::COMPLETED_LOG_AF() {
    Services::Attribution::Current().SendEvent("af_tutorial_completion", {});
}

EventParams UI::OPEN(const std::string& window) {
    return CUSTOM("OPEN").Param("window", window);
}
EventParams UI::CLOSE(const std::string& window) {
    return CUSTOM("CLOSE").Param("window", window);
}
EventParams UI::CLICK(const std::string& button, const std::string& location) {
    // Location adds nothing for the default "", so such a click carries the button alone.
    return CUSTOM("CLICK").Param("button", button).Location(location);
}
EventParams UI::SHOW(const std::string& element, const std::string& location) {
    return CUSTOM("SHOW").Param("element", element).Location(location);
}

EventParams ADS::STARTED(const std::string& location) {
    // The action gets the event as an argument instead of capturing it: the chain works on a
    // temporary, and the caller receives a copy. The parameters are therefore read at sending time
    // and include what the caller added after STARTED returned.
    return CUSTOM("STARTED").Location(location).AddLogAction(
        [](EventParams& event) { EventManager::LogFBEvent("fb_mobile_ad_click", std::nullopt, event.Parameters()); });
}
EventParams ADS::SHOWED(ShowResult result) {
    // The name is the result's text in capitals, so renaming a result also renames its event.
    return CUSTOM(ToUpper(Format("{0}", result))).AddLogAction([](EventParams& event) {
        EventManager::LogFBEvent("fb_mobile_ad_impression", std::nullopt, event.Parameters());
    });
}

void ADS::IBA_LOG() {
    Services::Attribution::Current().SendEvent("interstitial_banner", {});
}
void ADS::RVA_LOG() {
    Services::Attribution::Current().SendEvent("rewarded_video", {});
}

EventParams CAR::OPEN(const std::string& modelName) {
    return CUSTOM("OPEN").Car(modelName);
}
EventParams CAR::SELECT(const std::string& modelName) {
    return CUSTOM("SELECT").Car(modelName);
}

EventParams MODE::POWERUP(const std::string& powerup) {
    // CurrentMode is called while the event is built, not when it is sent, so build it during the
    // ride.
    return CUSTOM("POWERUP").Powerup(powerup).CurrentMode();
}

EventParams MODE::REVIVE(const std::string& reviveType) {
    return CUSTOM("REVIVE").Subtype(reviveType);
}

EventParams REWARD::ADS() {
    return CUSTOM("ADS");
}
EventParams REWARD::GAMEPLAY() {
    return CUSTOM("GAMEPLAY");
}

}  // namespace Vrumble::EVENT
