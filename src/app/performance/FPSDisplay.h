#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "core/timers/TimeHolder.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Text;
}

namespace Vrumble {

/// Measures the frames a second, shows them in a text, and keeps an average for each time that the player turns away
/// or leaves the scene. Those of all runs are in "FPSInfo.json".
class FPSDisplay final : public DisposableBehaviour {
    DECLARE_TYPE(FPSDisplay)
public:
    static constexpr const char* FileName = "FPSInfo.json";

    /// Has an entry for each reported average, the runs before included.
    static const Utils::TimeHolder& TotalFPSInfo();

    /// Reports what was measured in this scene so far, the earlier reports' share included. Nothing was, nothing
    /// happens.
    void LogAverage();

protected:
    void OnCreate() override;
    void OnDisposing() override;

private:
    void Measure();

    Handle<Text> fpsView;  ///< looked for on its own object when it isn't set; without one it measures nothing
    int skipFrames = 30;   ///< after the beginning, which is always slow

    Utils::TimeHolder frameTimer;     ///< seconds of single frames
    Utils::TimeHolder totalFPStimer;  ///< frames a second
    bool passFrame = false;           ///< the next frame shows nothing
};

}  // namespace Vrumble
