#pragma once

#include <deque>

#include "core/Vrumble.h"
#include "engine/events/EventList.h"
#include "engine/scene/Component.h"

namespace Engine {
class AudioSource;
class Canvas;
class Toggle;
}  // namespace Engine

namespace Vrumble {

/// Ties a source to a toggle that silences it while it is on. All switchers share one state, for as long as the game
/// runs. A player who changes the toggle several times in quick succession sends the logs to those who can help.
class AudioSourceSwitcher final : public Component {
    DECLARE_TYPE(AudioSourceSwitcher)
public:
    bool Playing() const;
    void SetPlaying(bool value);
    void InversedSetPlaying(bool value) { SetPlaying(!value); }
    void SwitchSound() { SetPlaying(!Playing()); }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void WatchGesture();
    void SendLogs();

    inline static bool isOn = true;

    Handle<AudioSource> source;
    Handle<Toggle> toggle;
    Handle<Canvas> logsNoticePlank;   ///< says for a while that the logs are on their way
    EventList<bool> OnSourceSwithed;  ///< tells whether it plays now
    float maxInterval = 1;            ///< seconds for all changes of the gesture
    int clickCount = 4;
    bool logSendingAvailable = true;

    std::deque<double> timings;  ///< of the latest changes, in game time
    Disposable cancellation;     ///< of the notice's end
};

}  // namespace Vrumble
