#pragma once

#include <concepts>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "app/loading/GameStartOptions.h"
#include "core/Vrumble.h"
#include "core/app/PlatformConditioned.h"
#include "engine/base/NumberText.h"
#include "engine/platform/services/Service.h"

namespace Engine {
class Asset;
}

namespace Vrumble {

/// One record for the analytics services: a name and named parameters. The builders in Events.h make them, the caller
/// adds what it knows and sends it:
///
///     EVENT::UI::CLICK("play").Param("source", "menu").Log();
class EventParams {
public:
    explicit EventParams(std::string name) : name(std::move(name)) {}

    const std::string& Name() const { return name; }
    void SetName(std::string value) { name = std::move(value); }
    /// What the app events add up over all players; nothing unless it is set.
    std::optional<float> ValueToSum() const { return valueToSum; }
    void SetValueToSum(std::optional<float> value) { valueToSum = value; }
    const Services::Values& Parameters() const { return paramsDict; }
    bool EmptyDict() const { return paramsDict.empty(); }

    // Everything that adds something returns the same event.

    /// A parameter that is there already gets the new value.
    EventParams& Param(const std::string& parameter, Services::Value value);
    EventParams& Params(const Services::Values& pairs);
    /// One parameter for each entry of a map, named by the key's text.
    template <class Map>
    EventParams& Params(const Map& dictionary) {
        for (const auto& [key, value] : dictionary) Param(KeyText(key), value);
        return *this;
    }

    /// Appends "_" and the type to the name.
    EventParams& Type(const std::string& type);
    /// "type"
    EventParams& Subtype(const std::string& value) { return Param("type", value); }
    /// "value"; a real number is rounded to three decimals.
    EventParams& Value(Services::Value value) { return Param("value", std::move(value)); }
    EventParams& Value(std::floating_point auto number) { return Param("value", RoundToThousandths(number)); }
    /// "location", unless it is empty.
    EventParams& Location(const std::string& location);
    /// "result"
    EventParams& Result(Services::Value result) { return Param("result", std::move(result)); }
    /// "car"
    EventParams& Car(const std::string& modelName) { return Param("car", modelName); }
    /// "mode": the class of the game mode, "(none)" for null.
    EventParams& Gamemode(const Asset* mode);
    /// "mode" of the ride that is on.
    EventParams& CurrentMode();
    /// "start_option" and "mode"
    EventParams& CurrentMode(GameStartOptions start_option);
    /// "total_crashes", of all rides together.
    EventParams& TotCrashes();
    /// "powerup"
    EventParams& Powerup(const std::string& className) { return Param("powerup", className); }
    /// "quest" and "value"
    EventParams& QuestInfo(const std::string& quest, Services::Value value) {
        return Param("quest", quest).Value(std::move(value));
    }
    EventParams& Summable(float value);
    /// "usd_value", and "usd_rounded" to whole dollars.
    EventParams& USD(double value);
    /// "product_type", "product_subtype" and "product_amount". A number other than 0 ends each of the names.
    EventParams& PurchasedProduct(const std::string& type, const std::string& subtype, Services::Value amount,
                                  int number = 0);

    /// Builds other than these keep the event to themselves.
    EventParams& SetBuildType(BuildType target);
    /// Runs after the event was sent, in the order added.
    EventParams& AddLogAction(std::function<void(EventParams&)> action);
    EventParams& AddLogAction(std::function<void()> action);
    void InvokeLogAction();

    /// "[name, value], [name, value]"
    std::string DictToString() const;
    std::string ToString() const { return name + ": " + DictToString(); }

    /// Sends the event, or notes in the log "purchases" that this build may not.
    void Log();

private:
    template <class Key>
    static std::string KeyText(const Key& key) {
        if constexpr (std::convertible_to<Key, std::string>) {
            return key;
        } else if constexpr (std::is_arithmetic_v<Key>) {
            return ToText(key);
        } else if constexpr (std::is_pointer_v<Key>) {
            return key ? KeyText(*key) : "(null)";
        } else {
            return key.ToString();
        }
    }
    static double RoundToThousandths(double number);

    std::string name;
    std::optional<float> valueToSum;
    Services::Values paramsDict;
    std::vector<std::function<void(EventParams&)>> onLogAction;
    BuildType targetBuildType = BuildType::Everything;
};

}  // namespace Vrumble
