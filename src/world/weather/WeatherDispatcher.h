#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/scene/Handle.h"
#include "world/weather/WeatherData.h"

namespace Vrumble {

class Sector;

/// Gives a ride its weather, and takes all of it back at the ride's end.
class WeatherDispatcher final : public DisposableBehaviour {
    DECLARE_TYPE(WeatherDispatcher)
public:
    /// The dispatcher of the current scene, made on first use.
    static WeatherDispatcher& Instance();

    bool HasWeather() const { return hasWeather; }
    const WeatherData& CurrentWeather() const { return currentWeather; }

    /// Chooses one of the weathers in the settings.
    void Init();
    void Init(const WeatherData& data);
    /// Scatters one or two of the weather's things there, until the sector goes.
    void OnSectorGenerated(Sector& sector);

private:
    void AttachCameraEffect();

    WeatherData currentWeather;
    bool hasWeather = false;
};

}  // namespace Vrumble
