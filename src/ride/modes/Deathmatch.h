#pragma once

#include "ride/GameMode.h"

namespace Vrumble {

/// A ride against others who all want the most points. So far only what other rules ask of it.
class Deathmatch : public GameMode {
    DECLARE_TYPE(Deathmatch)
protected:
    void Entry() override {}
    void OnStart() override {}
};

}  // namespace Vrumble
