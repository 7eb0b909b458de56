/*
 * Registers the fields of the weather types and draws a random weather's data from the configured
 * list.
 */
#include "world/weather/WeatherSettings.h"

#include "core/collections/RandomItem.h"
#include "engine/platform/Console.h"

namespace Vrumble {

DEFINE_TYPE(Weather, BASES(Asset) FIELDS(data))
DEFINE_TYPE(WeatherSettings, BASES(ScriptableSettings<WeatherSettings>) FIELDS(weathers))

void Weather::DistinctData() {
    if (data.TryDistinct()) Console::Log("successfuly distincted");
}

WeatherData WeatherSettings::GetRandomWeather() const {
    // GetRandomItem is reached only with at least one entry to draw from.
    return weathers.empty() ? WeatherData() : GetRandomItem(weathers)->Data();
}

}  // namespace Vrumble
