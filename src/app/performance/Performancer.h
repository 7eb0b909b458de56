#pragma once

#include "app/performance/Hesitation.h"
#include "core/timers/TimeHolder.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Keeps the game smooth on weak devices: the longer the frames take, the fewer pixels and shadows are drawn.
class Performancer final : public Component {
    DECLARE_TYPE(Performancer)
public:
    /// Tells the analytics how fast the game runs on this device, once the record says anything.
    static void InitUserProperty(const Utils::TimeHolder& holder);
    /// Judges by the last frame. Runs by itself in each one.
    void DetermineResolution();

    /// Leaves the picture as it is, for measurements and scripted runs.
    static void Hold(bool value);

protected:
    void OnStart() override;
    void OnFrame() override;

private:
    void ReadTimings();

    int frameCount = 0;
    double cpuFrameTime = 0;  ///< milliseconds
    double gpuFrameTime = 0;
    float delay = 0;  ///< seconds until the next change
    // A rise is judged by frames that were drawn with less, so it may prove vain.
    Hesitation sharper;
    float provenScale = 1;  ///< up to which the picture may get sharper while that waits
    Hesitation shadier;
};

}  // namespace Vrumble
