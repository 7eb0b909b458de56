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
    if (LocationTimer* timer = Mode().GetLocationTimer()) timerView->Assign(timer);
    MissionCompleter* finish = Mode().GetMissionCompleter();
    if (!finish) return;
    const auto pointAtFinish = [this, finish] { pointer->SetTarget(finish->TargetPoint()); };
    if (finish->IsActive()) {
        pointAtFinish();
    } else {
        AddToThis(finish->Activated().Subscribe(pointAtFinish));
    }
}

}  // namespace Vrumble
