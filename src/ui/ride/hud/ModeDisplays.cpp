/*
 * Holds two displays: one writes its mode's description a single time, the other starts a stream
 * on its first update that rewrites the ride's time in every frame.
 */
#include "core/formats/FormatHelper.h"
#include "engine/events/Streams.h"
#include "scoring/sheets/Score.h"
#include "ui/ride/hud/DummyGameModeUI.h"
#include "ui/ride/hud/SurvivalUI.h"

namespace Vrumble {

DEFINE_TYPE(DummyGameModeUI, BASES(GameModeUI<GameMode>) FIELDS(infoView))
DEFINE_TYPE(SurvivalUI, BASES(GameModeUI<Survival>) FIELDS(scoreView, timeView, scoreText))

void DummyGameModeUI::Entry() {
    infoView->SetText(Mode().GetStringedView());
}

void SurvivalUI::Entry() {
    ShowHUD();
    // Brings the canvas back at the start of a mode if it was hidden after Entry.
    AddToThis(GameMode::OnGameModeStarted().Subscribe([this](GameMode&) { ShowHUD(); }));
}

void SurvivalUI::UpdateView() {
    // The mode can ask for updates many times, but one stream is enough. The first call gets
    // through because an unused Disposable counts as disposed.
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
