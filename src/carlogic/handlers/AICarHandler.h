#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

/// Has charge of a car that drives by itself.
class AICarHandler {
public:
    /// Sends what has hurt such cars since the last time. Nothing counts that yet.
    static void LogAnalyticEvents() {}
};

}  // namespace Vrumble
