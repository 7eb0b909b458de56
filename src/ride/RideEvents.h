#pragma once

#include "app/analytics/Events.h"
#include "app/loading/GameStartOptions.h"

/// What rides add to the analytics events.
namespace Vrumble::EVENT::MODE {

/// A ride begins.
EventParams START(const std::string& modelName, GameStartOptions option);

}  // namespace Vrumble::EVENT::MODE
