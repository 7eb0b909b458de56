#pragma once

#include "core/lifetime/DisposableBehaviour.h"
#include "core/sound/SoundActivator.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Canvas;
}

namespace Vrumble {

class Mission;
class NewMissionPopup;
class QuestCard;
class RectMover;

namespace ScoreSystem {
class Quest;
}

/// Tells a player in a ride which quest was just done, and when that was the mission's last. The ride then goes on with
/// the next mission, except where it ends with this one.
class QuestNotifyPresenter final : public DisposableBehaviour {
    DECLARE_TYPE(QuestNotifyPresenter)
public:
    void Notify(const ScoreSystem::Quest& quest);

protected:
    void OnStart() override;
    void OnDisposing() override;

private:
    void Watch(Mission& mission);
    void After(double seconds, void (QuestNotifyPresenter::*step)());
    void TakeCardAway();
    void OnCardGone();
    void TakeCompletionAway();
    void GoOn();

    Handle<Canvas> canvas;
    Handle<RectMover> movable;
    Handle<QuestCard> card;
    Handle<Canvas> completeCanvas;
    Handle<RectMover> completeMovable;
    Handle<NewMissionPopup> newMissionPopup;
    float showTime = 2;  ///< seconds for which a card stays; the completed mission stays half as long
    SoundActivator questSound{"tasks_progress"};

    Disposable watching;
    Disposable timer;
};

}  // namespace Vrumble
