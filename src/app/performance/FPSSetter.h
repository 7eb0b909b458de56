#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Sets how many frames a second the game aims at, and lets the physics keep step.
class FPSSetter final : public Component {
    DECLARE_TYPE(FPSSetter)
public:
    enum class VSyncType { DontSync, SyncEveryVBlank, SyncEverySecondVBlanc };

    /// The setter that was created last.
    static Handle<FPSSetter> Instance();
    /// Does nothing without one. It applies itself at its creation and after each scene load.
    static void Apply();

    int TargetFrameRate() const { return targetFrameRate; }
    /// Changes the frame rate at once, but the physics keeps its step.
    void SetTargetFrameRate(int value);

protected:
    void OnCreate() override;

private:
    int targetFrameRate = 60;  ///< frames a second
    VSyncType vSync = VSyncType::DontSync;
};
ENUM_NAMES(FPSSetter::VSyncType, DontSync, SyncEveryVBlank, SyncEverySecondVBlanc)

}  // namespace Vrumble
