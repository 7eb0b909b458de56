#pragma once

#include "engine/assets/Assets.h"
#include "world/weather/WeatherData.h"

namespace Vrumble {

/// A kind of day that a ride can have.
class Weather final : public Asset {
    DECLARE_TYPE(Weather)
public:
    const WeatherData& Data() const { return data; }
    void DistinctData();

private:
    WeatherData data;
};

}  // namespace Vrumble
