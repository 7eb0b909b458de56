#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

class Mission;

/// Shows before a ride what is to be done in it.
class IMissionWindow {
public:
    virtual ~IMissionWindow() = default;
    virtual void SetNeedHideLocations(bool value) = 0;
    virtual void DisplayMission(const Mission& mission) = 0;
};

}  // namespace Vrumble
