#pragma once

#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"

namespace Vrumble::TutorialSystem {

/// Leads new players through their first rides, one step at a time.
///
/// Steps that don't concern a player are skipped as soon as their turn comes. An A/B test decides between two courses:
/// the old one takes place in the first rides, the new one in a scene of its own.
class Tutorial {
public:
    using Step = TutorialStep;

    static Step CurrentStep() { return Step(Profile::TutorialStep()); }
    static bool IsNotEnded() { return CurrentStep() < Step::End; }
    static bool Completed() { return !IsNotEnded(); }
    static bool UseNewTutorial();

    /// Belongs to the start of the program's first switch of scenes, which it leads to a ride when that is due.
    static void Initialize();
    /// Enters the first step from the current one on that concerns this player.
    static void InitActualStep();

    /// Completes the current step.
    static void IncreaseStep(StepCompletionMode mode);
    /// False, and nothing changes, when the step isn't at turn. With `skipPrev` those before it may be left out.
    static bool TryCompleteStep(Step step, bool skipPrev);
    static void CompleteStep(Step step, bool skipPrev) { TryCompleteStep(step, skipPrev); }
    static void OnComicsWindowHided();

    static bool ShouldSkipStep(Step step);
    static bool ShouldSkipCurrentStep() { return ShouldSkipStep(CurrentStep()); }
    static bool ShouldSkipNextStep() { return ShouldSkipStep(Step(int(CurrentStep()) + 1)); }

    /// What the rest of the game shows and allows at this step.
    struct Flags {
        /// The program begins with a ride.
        static bool SkipMenu() { return CurrentStep() < Step::Timeline; }
        /// A player who still learns to steer gets no second car.
        static bool ReviveWindowAvailable() { return CurrentStep() > Step::RearMove; }
        static bool UseTutorialEnemies() { return Show::RearMoveHint(); }
        static constexpr bool AchieveNextLevel = false;  ///< no step asks for a level yet

        struct Show {
            static bool LeftRightHint() { return CurrentStep() < Step::RearMove; }
            static bool RearMoveHint() { return CurrentStep() < Step::Cones; }
            /// The lesson in steering is due. The police wait for its end.
            static bool HandlingHint() { return RearMoveHint(); }

            /// The loading screen tells the story of how it all began, in place of tips.
            static bool Comics() { return !UseNewTutorial() && CurrentStep() == Step::Comics; }
            static bool Timeline();
            static bool UpgradeWindow();
            static bool Offer() { return CurrentStep() == Step::Offer; }

            // Due until the player has seen them once.

            static bool WeaponTip();
            static void SetWeaponTip(bool value);
            static bool PowerupTip();
            static void SetPowerupTip(bool value);
        };

        /// No step hides anything yet.
        struct Hide {
            static constexpr bool ButtonsInStatsWindow = false;
            static constexpr bool PauseButton = false;
        };
    };

private:
    static void LeaveStep(StepCompletionMode mode);
    static void InitStep(Step step);
    static void MakeStep_Start();
};

}  // namespace Vrumble::TutorialSystem

namespace Vrumble {
using TutorialSystem::Tutorial;
}
