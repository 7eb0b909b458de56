#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Loads a label's assets with its scene, behind the loading screen. For what code asks for by name: that would
/// otherwise hold up the frame of its first use.
class Preloader final : public Component {
    DECLARE_TYPE(Preloader)
protected:
    void OnCreate() override;

private:
    std::string label;
};

}  // namespace Vrumble
