#include "ui/ride/hud/story/StoryUI.h"

#include "engine/events/Streams.h"
#include "ride/modes/story/LocationTimer.h"
#include "scoring/missions/MissionCompleter.h"
#include "ui/framework/buttons/Pointer.h"
#include "ui/ride/hud/story/TimerView.h"

namespace Vrumble {

DEFINE_TYPE(StoryUI, BASES(GameModeUI<Story>) FIELDS(timerView, pointer))

void StoryUI::Entry() {
    ShowHUD();
    AddToThis(GameMode::OnGameModeStarted().Subscribe([this](GameMode&) { ShowHUD(); }));
    ViewExtensions::Hide(timerView);
    // The area stands by the time that the player gets a car.
    AddToThis(Streams::From(Mode().PlayerAssigned()).First().Subscribe([this](Unit) { ShowArea(); }));
}

void StoryUI::ShowArea() {
    LocationTimer* timer = Mode().GetLocationTimer();
    if (timer) timerView->Assign(timer);
    MissionCompleter* finish = Mode().GetMissionCompleter();
    if (!finish) return;
    // Until the countdown's line is crossed, its own arrow shows the way. The finish lies behind it.
    const auto pointAtFinish = [this, timer, finish] {
        if (finish->IsActive() && (!timer || timer->IsTargetReached())) pointer->SetTarget(finish->TargetPoint());
    };
    pointAtFinish();
    AddToThis(finish->Activated().Subscribe(pointAtFinish));
    if (timer) AddToThis(timer->TimerEnded().Subscribe([pointAtFinish](bool) { pointAtFinish(); }));
}

}  // namespace Vrumble
