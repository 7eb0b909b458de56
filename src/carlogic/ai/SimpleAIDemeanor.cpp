/*
 * Connects the chase settings with the cars that use them. Create copies the asset and may change
 * how its cars begin; StartProcesses gives a car its own driver, wrapped in the function that is
 * asked for input.
 */
#include "carlogic/ai/SimpleAIDemeanor.h"

#include "carlogic/ai/ChasingDriver.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"

namespace Vrumble {

DEFINE_TYPE(SimpleAIDemeanor, BASES(AIDemeanor) FIELDS(chase))

SimpleAIDemeanor& SimpleAIDemeanor::Create(const OverrideableCarInitialConfig& config) const {
    SimpleAIDemeanor& copy = *Assets::Copy(*this);
    // Otherwise the copy keeps the initial values of the original.
    if (config.useOverriding) {
        copy.chase.initialParams = config.initialFlags;
        copy.chase.initialSpeed = config.initialSpeed;
    }
    return copy;
}

IDrivingInputSource SimpleAIDemeanor::StartProcesses(VehicleController& host,
                                                     std::shared_ptr<ITargetProvider> targetProvider) const {
    if (!targetProvider) throw MissingArgumentError("targetProvider");
    // The shared pointer keeps the driver alive as long as the function, and copies of the
    // function share its state.
    return
        [driver = std::make_shared<ChasingDriver>(host, std::move(targetProvider), chase)] { return driver->Drive(); };
}

}  // namespace Vrumble
