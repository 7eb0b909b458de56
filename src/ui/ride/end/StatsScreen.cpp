#include "ui/ride/end/StatsScreen.h"

#include "core/base/WhileAlive.h"
#include "core/commands/GlobalCommands.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/controls/Button.h"
#include "ride/GameMode.h"
#include "scoring/missions/MissionRewards.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

DEFINE_TYPE(StatsScreen, BASES(SimpleWindow) FIELDS(mode, points, lifetime, copCars, restartButton, homeButton,
                                                    appearSound, countSound) CALLS(PlayAgain, GoHome))

void StatsScreen::SetAllowRestart(bool value) {
    if (restartButton) restartButton->Owner().SetActive(value);
}

void StatsScreen::Init(GameMode& played) {
    const auto seconds = int(GameMode::TimeSinceStart());
    mode->SetText(played.Info().Name());
    points->SetText("0");
    total.AnimBaseTime = 0.4f;
    total.SetNewCurrent(Score::CurrentGame().VrumblePoints());
    appearSound.Play();
    lifetime->SetText(Format("{0}:{1:00}", seconds / 60, seconds % 60));
    copCars->SetText(ToText(Score::GetCurrent(ScoreType::DestroyCopCars)));
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(restartButton, WhileAlive(*this, &StatsScreen::PlayAgain)));
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(homeButton, WhileAlive(*this, &StatsScreen::GoHome)));
    MissionRewards::PayDue();
}

void StatsScreen::OnFrame() {
    if (!total.WasAnimActiveInPrevFrame()) return;
    points->SetText(ToText(total.GetValueToDiplay(), "N0"));
    if (!total.IsAnimationActive() || Time::Now() < nextCountSound) return;
    nextCountSound = Time::Now() + 0.05;
    countSound.Play();
}

void StatsScreen::PlayAgain() {
    if (!Wealth::Total().GetFuel().IsEnoughToRide()) return notEnoughFuelReceived.Raise();
    GlobalCommands::RestartLevel().Execute();
}

void StatsScreen::GoHome() {
    GlobalCommands::LoadHomeLevel().Execute();
}

}  // namespace Vrumble
