#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

#include "core/Vrumble.h"

namespace Engine {
class DropDown;
class Toggle;
}  // namespace Engine

namespace Vrumble {

/// A developer's panel that chooses the texture formats of car icons.
class RenderTextureSettingsView final : public Component {
    DECLARE_TYPE(RenderTextureSettingsView)
protected:
    void OnCreate() override;

private:
    Handle<DropDown> forNewCars;     ///< of the picture that is taken
    Handle<DropDown> forBlueprints;  ///< of the finished icon
    Handle<Toggle> toggle;           ///< whether the two count
};

}  // namespace Vrumble
