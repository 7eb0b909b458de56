#pragma once

#include <vector>

#include "core/sound/SoundActivator.h"
#include "ui/framework/bars/Progressbar.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Vrumble::TutorialSystem {

/// Teaches how to steer: each side has a mark, which goes once the player has steered there long enough. Where the
/// tutorial has a step for it, driving back follows.
///
/// A ride that ends before the lesson does leaves it to the next one.
class HandlingHint final : public SimpleWindow {
    DECLARE_TYPE(HandlingHint)
public:
    /// Raised when the player has to read something; the car stands still until `ContinueButtonClicked`.
    Event<>& MessageShowed() { return messageShowed; }
    Event<>& ContinueButtonClicked() { return continueButtonClicked; }
    Event<>& AllHintsDeactivated() { return allHintsDeactivated; }

    bool LeftRightInProgress() const { return left.IsPresents() || right.IsPresents(); }
    bool BackInProgress() const;

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

private:
    /// The mark of one side.
    struct HintObject {
        REFLECT_RECORD(HintObject, FIELDS(presenter, progress, praise, totalSteerTime))

        bool IsPresents() const;
        float TotalTime() const { return totalSteerTime; }
        void AddSteerTime(float seconds) { totalSteerTime += seconds; }
        void Activate() { SetPresenting(true); }
        void Deactivate() { SetPresenting(false); }

        Handle<SceneObject> presenter;
        Handle<Progressbar> progress;
        Handle<SceneObject> praise;  ///< takes the presenter's place

    private:
        void SetPresenting(bool value);

        float totalSteerTime = 0;  ///< seconds
    };

    enum class Lesson { None, Steering, DrivingBack };

    void BeginSteering();
    void Steer();
    void EndSteering();
    void AskToDriveBack();
    void BeginDrivingBack();
    void DriveBack();
    void Finish();

    float requiredTime = 2;  ///< seconds of steering for each side
    HintObject left;
    HintObject right;
    Handle<SceneObject> steerMessage;
    Handle<SceneObject> driveBackMessage;   ///< replaces `steerMessage` for the lesson in backing up
    std::vector<Handle<SceneObject>> keys;  ///< only shown where there is a keyboard

    SoundActivator learnedSound{"tasks_progress"};

    Lesson lesson = Lesson::None;
    float driveBackTime = 0;  ///< seconds
    Event<> messageShowed;
    Event<> continueButtonClicked;
    Event<> allHintsDeactivated;
};

}  // namespace Vrumble::TutorialSystem
