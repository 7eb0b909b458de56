/*
 * Builds an event through chained calls that change and return the same object. Log then compares
 * the target build type with the running build and hands a matching event to EventManager, which
 * sends it and calls back InvokeLogAction. Parameters are name and value pairs in the order they
 * were first set, with one entry for each name that Param is given.
 */
#include "app/analytics/EventParams.h"

#include <algorithm>
#include <cmath>

#include "app/analytics/EventManager.h"
#include "app/analytics/PurchasesLog.h"
#include "app/profile/PlayerRecord.h"
#include "app/ride/RideState.h"
#include "core/logs/Log.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"

namespace Vrumble {
namespace {

std::string TextOf(const Services::Value& value) {
    return std::visit([](const auto& held) { return Format("{0}", held); }, value);
}

}  // namespace

// A known name gets the new value but keeps its place: setting a to 1, b to 2 and then a to 3
// leaves a = 3 before b = 2.
EventParams& EventParams::Param(const std::string& parameter, Services::Value value) {
    const auto known = std::ranges::find(paramsDict, parameter, [](const auto& pair) { return pair.first; });
    if (known == paramsDict.end()) {
        paramsDict.emplace_back(parameter, std::move(value));
    } else {
        known->second = std::move(value);
    }
    return *this;
}

EventParams& EventParams::Params(const Services::Values& pairs) {
    for (const auto& [parameter, value] : pairs) Param(parameter, value);
    return *this;
}

// Appends to the name instead of replacing an earlier type, so SESSION with FIRST and then DAY
// becomes SESSION_FIRST_DAY.
EventParams& EventParams::Type(const std::string& type) {
    name += "_" + type;
    return *this;
}

EventParams& EventParams::Location(const std::string& location) {
    // An empty location adds no parameter, and leaves one set earlier in place.
    return location.empty() ? *this : Param("location", location);
}

EventParams& EventParams::Gamemode(const Asset* mode) {
    return Param("mode", RideState::NameOf(mode));
}

EventParams& EventParams::CurrentMode() {
    return Gamemode(RideState::Current().mode);
}

EventParams& EventParams::CurrentMode(GameStartOptions start_option) {
    // Every option other than Restart is reported as MainMenu.
    return Param("start_option", start_option == GameStartOptions::Restart ? "Restart" : "MainMenu").CurrentMode();
}

EventParams& EventParams::TotCrashes() {
    return Param("total_crashes", PlayerRecord::Current().crashes());
}

// Kept apart from the parameters: EventManager passes it to the app events only, and DictToString
// doesn't show it.
EventParams& EventParams::Summable(float value) {
    valueToSum = value;
    return *this;
}

EventParams& EventParams::USD(double value) {
    // In the default rounding mode nearbyint takes halves to the even neighbour, so 4.99 gives 5
    // but 2.5 gives 2.
    return Param("usd_value", value).Param("usd_rounded", std::nearbyint(value));
}

EventParams& EventParams::PurchasedProduct(const std::string& type, const std::string& subtype, Services::Value amount,
                                           int number) {
    // The number keeps several products in one event from overwriting each other: 0 writes
    // product_type, 2 writes product_type2.
    const std::string ending = number == 0 ? "" : std::to_string(number);
    return Param("product_type" + ending, type)
        .Param("product_subtype" + ending, subtype)
        .Param("product_amount" + ending, std::move(amount));
}

EventParams& EventParams::SetBuildType(BuildType target) {
    targetBuildType = target;
    return *this;
}

EventParams& EventParams::AddLogAction(std::function<void(EventParams&)> action) {
    onLogAction.push_back(std::move(action));
    return *this;
}

EventParams& EventParams::AddLogAction(std::function<void()> action) {
    // The wrapping lambda takes the event, so this call picks the other overload and doesn't
    // recurse.
    return AddLogAction([action = std::move(action)](EventParams&) { action(); });
}

// An action added during this pass isn't run in it, but stays in the list for the next time the
// event is logged.
void EventParams::InvokeLogAction() {
    const auto actions = onLogAction;  // one of them may add another
    for (const auto& action : actions) action(*this);
}

std::string EventParams::DictToString() const {
    std::vector<std::string> texts;
    // A mode of Race and a total_crashes of 3 read as [mode, Race], [total_crashes, 3].
    for (const auto& [parameter, value] : paramsDict) texts.push_back("[" + parameter + ", " + TextOf(value) + "]");
    return Join(texts, ", ");
}

// On a mismatch nothing is sent and no action runs; the event only leaves a line in the purchases
// log.
void EventParams::Log() {
    if (PlatformConditioned::BuildTypeMatch(targetBuildType)) {
        EventManager::Log(*this);
        return;
    }
    PurchasesLog().AddText(
        Format("Event {0} cannot be logged at current build type; target build type: {1}, but now is {2} build", name,
               targetBuildType, PlatformConditioned::IsDevBuild() ? "dev" : "release"));
}

double EventParams::RoundToThousandths(double number) {
    // 1.23456 is scaled to 1234.56, rounded to 1235 and returned as 1.235.
    return std::nearbyint(number * 1000) / 1000;
}

}  // namespace Vrumble
