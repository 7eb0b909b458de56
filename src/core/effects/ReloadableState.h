#pragma once

#include <memory>

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

class IReloadableStateListener;
class IStatableReloadable;

/// One step of a reloadable effect's round. When its time has come it hands the next one to the effect.
class ReloadableState : public std::enable_shared_from_this<ReloadableState> {
public:
    enum class Kind { Ready, Active, Reloading };
    using Pointer = std::shared_ptr<ReloadableState>;

    ReloadableState(IStatableReloadable& context, Kind kind);
    static Pointer CreateReady(IStatableReloadable& context) { return Create(context, Kind::Ready); }
    static Pointer CreateActive(IStatableReloadable& context) { return Create(context, Kind::Active); }
    static Pointer CreateReloading(IStatableReloadable& context) { return Create(context, Kind::Reloading); }

    Kind GetKind() const { return kind; }
    /// The effect goes over to it, and hears of that.
    void SetAsCurrent();
    /// Tells the listener that this state has begun.
    void Notify(IReloadableStateListener& listener) const;

    void Entry();
    void Exit();
    /// Raises InvalidOperationError once it is exited.
    void EnsureValidity_ThrowIfNot() const;

    // The following functions concern the two states that last for a time, in seconds of game time.

    /// Ends the state now.
    void Interrupt();
    float Duration() const { return duration; }
    double StartTime() const { return startTime; }
    double EndTime() const { return startTime + duration; }
    float TimeLeft() const;
    /// The part that is left, from 1 to 0.
    float Progress() const { return duration > 0 ? TimeLeft() / duration : 0; }
    /// The part that has passed, from 0 to 1.
    float GetProgress() const { return 1 - Progress(); }

private:
    static Pointer Create(IStatableReloadable& context, Kind kind) {
        return std::make_shared<ReloadableState>(context, kind);
    }
    void GoOn();

    IStatableReloadable& context;  ///< owns its current state
    Kind kind;
    float duration = 0;
    double startTime = 0;
    bool isExited = false;
    DisposableSet subscriptions;
};
ENUM_NAMES(ReloadableState::Kind, Ready, Active, Reloading)

}  // namespace Vrumble
