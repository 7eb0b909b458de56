#pragma once

#include "ride/GameMode.h"

namespace Vrumble {

/// A ride hunted by zombies in place of the police. So far only what other rules ask of it.
class Zombie : public GameMode {
    DECLARE_TYPE(Zombie)
protected:
    void Entry() override {}
    void OnStart() override {}
};

}  // namespace Vrumble
