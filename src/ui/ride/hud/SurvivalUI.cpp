/*
 * Keeps the ride's time on the screen with a stream that the first UpdateView starts, while the
 * line with the points is only put together when somebody asks for it.
 */
#include "ui/ride/hud/SurvivalUI.h"

#include "core/formats/FormatHelper.h"
#include "engine/events/Streams.h"
#include "scoring/sheets/Score.h"

namespace Vrumble {

DEFINE_TYPE(SurvivalUI, BASES(GameModeUI<Survival>) FIELDS(scoreView, timeView, scoreText))

void SurvivalUI::Entry() {
    ShowHUD();
    AddToThis(GameMode::OnGameModeStarted().Subscribe([this](GameMode&) { ShowHUD(); }));
}

void SurvivalUI::UpdateView() {
    // Init calls this right after Entry, so the clock runs from then on; later calls find the
    // stream alive and change nothing.
    if (!updateStream.IsDisposed()) return;
    updateStream = Streams::EveryFrame().Subscribe([this](Unit) { ActualizeInfo(); });
    AddToThis(updateStream);
}

void SurvivalUI::ActualizeInfo() {
    if (timeView) timeView->SetText(FormatHelper::GetPrettyTime(float(GameMode::TimeSinceStart())));
}

std::string SurvivalUI::GetActualInfo() const {
    return scoreText.CurrentTranslation() + ' ' + std::to_string(ScoreSystem::Score::CurrentGame().VrumblePoints());
}

}  // namespace Vrumble
