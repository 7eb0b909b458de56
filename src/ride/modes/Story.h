#pragma once

#include "ride/GameMode.h"

namespace Vrumble {

/// A ride through the story: its mission decides where it takes place, and ends it. So far only what other rules ask of
/// it.
class Story : public GameMode {
    DECLARE_TYPE(Story)
protected:
    void Entry() override {}
    void OnStart() override {}
};

}  // namespace Vrumble
