/*
 * Moves a new player through the tutorial and answers what is due at the current step. Progress is
 * the step number in the profile, read afresh for every decision. `Initialize` enters the first
 * step that concerns the player; after that `IncreaseStep` leaves a step, `InitActualStep` passes
 * over those that `ShouldSkipStep` names, and `InitStep` begins the one it stops at. The start
 * step completes itself and so calls back into `IncreaseStep`, which lets one call move several
 * steps.
 */
#include "scoring/tutorial/Tutorial.h"

#include "app/abtests/AbWrappers.h"
#include "app/analytics/Events.h"
#include "app/loading/LoadingService.h"
#include "core/names/Literals.h"
#include "core/storage/CustomPrefs.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "scoring/sheets/Score.h"
#include "scoring/timeline/TimelineSettings.h"
#include "scoring/tutorial/TutorialSettings.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble::TutorialSystem {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

DEFINE_TYPE(TutorialSettings, BASES(ScriptableSettings<TutorialSettings>)
                                  FIELDS(goldValueAtStart, bucksValueAtStart, crashesToSkipHandling))

namespace {

constexpr const char* WeaponTipKey = "Tutorial.WeaponTip";
constexpr const char* PowerupTipKey = "Tutorial.PowerupTip";

// Fills up to `required` rather than adding it: with 30 in the wallet and 100 required it puts 70,
// with 100 or more nothing. A negative requirement leaves even a lower balance alone.
void EnsureEnoughMoney(const WealthType::Money& type, std::int64_t required) {
    const std::int64_t missing = required - Money::Get(type);
    if (required >= 0 && missing > 0) Money::Put(type, missing);
}

}  // namespace

bool Tutorial::UseNewTutorial() {
    return AbWrappers::tutorial::UseNewTutorial();
}

void Tutorial::Initialize() {
    if (Completed()) return;
    // Has to run before `SkipMenu` is asked, since that flag depends on the step which is reached
    // here.
    InitActualStep();
    if (!Flags::SkipMenu()) return;
    if (Score::GetTotal(ScoreType::PlayGames) == 0 && AbWrappers::fuel_vs_interstitial::StartFuelCoefficient() != 1)
        Wealth::Total().GetFuel().SetDefaultValue();
    LoadingService::Load((UseNewTutorial() ? Literals::SCENE::TUTORIAL : Literals::SCENE::SURVIVAL).index, true);
}

void Tutorial::InitActualStep() {
    // Ends at `Step::End` at the latest, because `ShouldSkipStep` is false for it.
    while (ShouldSkipCurrentStep()) {
        Console::Log(Format("Should to skip step {0}", CurrentStep()));
        LeaveStep(StepCompletionMode::Skip);
    }
    InitStep(CurrentStep());
}

void Tutorial::IncreaseStep(StepCompletionMode mode) {
    if (Completed()) return;
    LeaveStep(mode);
    InitActualStep();
}

void Tutorial::LeaveStep(StepCompletionMode mode) {
    // Read before the profile moves on, so that the event names the step being left and not the
    // next one.
    const Step step = CurrentStep();
    Profile::IncreaseTutorialStep();
    EVENT::TUTORIAL::STEP_COMPLETE(step, mode).Log();
}

bool Tutorial::TryCompleteStep(Step step, bool skipPrev) {
    const Step current = CurrentStep();
    if (Completed() || step < current || (step > current && !skipPrev)) return false;
    // One `IncreaseStep` may pass several steps, so the current one is read again each round. From
    // step 2 to a wanted 4, steps 2 and 3 are logged as skipped and 4 as natural. If 4 doesn't
    // concern the player, it is passed as skipped too, and the result is still true.
    while (IsNotEnded() && CurrentStep() <= step)
        IncreaseStep(CurrentStep() == step ? StepCompletionMode::Natural : StepCompletionMode::Skip);
    return true;
}

void Tutorial::OnComicsWindowHided() {
    if (CurrentStep() == Step::Comics) IncreaseStep(StepCompletionMode::Natural);
}

bool Tutorial::ShouldSkipStep(Step step) {
    switch (step) {
        case Step::Comics:
            return AbWrappers::comics::ShouldSkipComics();
        case Step::Handling:
            // With the default of 20, the 20th crash is enough. The new course doesn't look at
            // crashes and keeps the step.
            return !UseNewTutorial() &&
                   Score::GetTotal(ScoreType::Die) >= TutorialSettings::Current().crashesToSkipHandling;
        case Step::Cones:
        case Step::Bombs:
        case Step::Guns:
        case Step::Play:
            return !UseNewTutorial();
        case Step::Upgrade:
            return !UseNewTutorial() || Garage::HasUpgradedCar();
        case Step::RearMove:
            return !AbWrappers::tutorial::EnableRearMove;
        case Step::Timeline:
        case Step::DailyBonus:
        case Step::Offer:
            return true;
        default:
            return false;
    }
}

void Tutorial::InitStep(Step step) {
    Console::Log(Format("Started tutorial step {0}", step));
    switch (step) {
        case Step::Start:
            return MakeStep_Start();
        case Step::Handling:
        case Step::Upgrade:
            return;  // a window leads through it
        default:
            Console::Warning(Format("Tryed to make tutorial step {0} with no implementation!", step));
    }
}

void Tutorial::MakeStep_Start() {
    const TutorialSettings& settings = TutorialSettings::Current();
    EnsureEnoughMoney(WealthType::Money::Gold, settings.goldValueAtStart);
    EnsureEnoughMoney(WealthType::Money::Bucks, settings.bucksValueAtStart);
    Wealth::SaveTotal();  // the step never comes again
    // Enters the next step before it returns, so `Initialize` already sees the step after this
    // one.
    IncreaseStep(StepCompletionMode::Natural);
}

// ---- What is due

bool Tutorial::Flags::Show::Timeline() {
    return CurrentStep() == Step::Timeline && !ShouldSkipCurrentStep() &&
           TimelineSettings::Current().GetLevelIndex(Score::Total().VrumblePoints()) > 0;
}

bool Tutorial::Flags::Show::UpgradeWindow() {
    // The garage is asked again because an upgrade made during the step doesn't end it by itself.
    return CurrentStep() == Step::Upgrade && !Garage::HasUpgradedCar();
}

bool Tutorial::Flags::Show::WeaponTip() {
    // The default of true makes the tip due for a player with nothing stored.
    return CustomPrefs::GetBool(WeaponTipKey, true);
}
void Tutorial::Flags::Show::SetWeaponTip(bool value) {
    CustomPrefs::SetBool(WeaponTipKey, value);
}
bool Tutorial::Flags::Show::PowerupTip() {
    return CustomPrefs::GetBool(PowerupTipKey, true);
}
void Tutorial::Flags::Show::SetPowerupTip(bool value) {
    CustomPrefs::SetBool(PowerupTipKey, value);
}

}  // namespace Vrumble::TutorialSystem
