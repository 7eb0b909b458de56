#pragma once

#include "ride/GameMode.h"
#include "ride/modes/DeathmatchRating.h"

namespace Vrumble {

/// A ride against others who all want the most points. So far only what other rules ask of it.
class Deathmatch : public GameMode {
    DECLARE_TYPE(Deathmatch)
public:
    DeathmatchRating& Rating() { return rating; }
    bool AllowPauseTime() const override { return false; }

protected:
    void Entry() override {}
    void OnStart() override {}

private:
    DeathmatchRating rating;
};

}  // namespace Vrumble
