#pragma once

#include "core/Vrumble.h"
#include "engine/physics/Body.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// A giant thing on a roof that rolls off to one side, once.
class Donut final : public Component {
    DECLARE_TYPE(Donut)
public:
    void Activate();

protected:
    void OnCreate() override;

private:
    Handle<Body> rigid;
    bool done = false;
};

}  // namespace Vrumble
