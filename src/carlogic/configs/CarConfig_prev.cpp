/*
 * Loads the built-in tuning for an old controller, logs how it differs from the car's present one,
 * and applies it. The report joins the plain values with the two friction curves, each under a
 * heading of its own.
 */
#include "carlogic/configs/CarConfig_prev.h"

#include "carlogic/cars/CarController_old.h"
#include "carlogic/configs/ConfigExtensions.h"
#include "core/logs/Log.h"

namespace Vrumble {

void CarConfig_prev::TryApplyFromResources(CarController_old& car) {
    CarConfig_prev config;
    const auto parse = [&](const std::string& text) { config = LoadJson(text); };
    // A missing or damaged text ends it here, before the defaults in `config` could reach the car.
    if (!ConfigExtensions::TryParseResource(car.ModelName(), parse)) return;
    // The car's values are read before they are replaced; afterwards there would be no differences
    // to tell.
    Log::Console("config diffs: " + car.GetConfig().GetDifferencesInfo(config), true);
    car.ApplyConfig(config);
}

std::string CarConfig_prev::GetDifferencesInfo(const CarConfig_prev& other) const {
    // Each entry is the other value minus this one: a mass of 1500 here and 1600 there gives a
    // green +100.00. The centre of mass is compared by distance, so its entry is never negative
    // and tells no direction. The final `true` keeps a separator at the end for the friction text
    // to follow.
    std::string text =
        ConfigExtensions::Report({{"integrity", other.integrity - integrity},
                                  {"armor", other.armor - armor},
                                  {"centerOfMassOffset", (other.centerOfMassOffset - centerOfMassOffset).Length()},
                                  {"steer_torqueCutoff", other.steer_torqueCutoff - steer_torqueCutoff},
                                  {"steer_speedCutoff", other.steer_speedCutoff - steer_speedCutoff},
                                  {"mass", other.mass - mass},
                                  {"drag", other.drag - drag},
                                  {"angularDrag", other.angularDrag - angularDrag},
                                  {"maxTorque", other.maxTorque - maxTorque},
                                  {"maxSpeed", other.maxSpeed - maxSpeed},
                                  {"maxSteerAngle", other.maxSteerAngle - maxSteerAngle}},
                                 true);
    // The heading appears only if at least one value of the curve differs enough to be reported.
    if (const std::string forward = forwardFriction.GetDifferencesInfo(other.forwardFriction); !forward.empty())
        text += "<color=yellow>Forward friction curve:</color>\n" + forward;
    if (const std::string sideways = sidewaysFriction.GetDifferencesInfo(other.sidewaysFriction); !sideways.empty())
        text += std::string(text.empty() ? "" : ",  ") + "<color=yellow>Sideway friction curve:</color>\n" + sideways;
    return text.empty() ? NoDifferences : text;
}

}  // namespace Vrumble
