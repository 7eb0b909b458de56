#pragma once

#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "world/weather/Weather.h"

namespace Vrumble {

/// The weathers that rides can have.
class WeatherSettings final : public ScriptableSettings<WeatherSettings> {
    DECLARE_TYPE(WeatherSettings)
public:
    const std::vector<Handle<Weather>>& Weathers() const { return weathers; }
    /// An ordinary day when there are none.
    WeatherData GetRandomWeather() const;

private:
    std::vector<Handle<Weather>> weathers;
};

}  // namespace Vrumble
