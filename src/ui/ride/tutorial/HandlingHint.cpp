/*
 * Runs a lesson as a small state machine that OnFrame advances. Steering comes first, and its time
 * is added up for each side until neither mark is left. EndSteering then either finishes or stops
 * the game's time and waits for the player to drive backward, after which half a second of that
 * completes the lesson. Finish is the common end of both ways, while a ride that stops early drops
 * the lesson without it.
 */
#include "ui/ride/tutorial/HandlingHint.h"

#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/platform/Console.h"
#include "engine/platform/Device.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "ride/GameMode.h"
#include "scoring/tutorial/Tutorial.h"
#include "ui/framework/views/ViewExtensions.h"
#include "vehicles/driving/TouchInput.h"

namespace Vrumble::TutorialSystem {

DEFINE_TYPE(HandlingHint,
            BASES(SimpleWindow) FIELDS(requiredTime, left, right, steerMessage, driveBackMessage, keys, learnedSound))

namespace {

// Seconds.
constexpr float RequiredBackTime = 0.5f;
constexpr double BackCheckPeriod = 0.1;

}  // namespace

// ---- The marks

bool HandlingHint::HintObject::IsPresents() const {
    // A side with no presenter counts as learned, so it can't hold up the lesson.
    return presenter && presenter->IsActive();
}

void HandlingHint::HintObject::SetPresenting(bool value) {
    if (presenter) presenter->SetActive(value);
    if (praise) praise->SetActive(!value);
}

// ---- Left and right

void HandlingHint::OnCreate() {
    const bool hasKeyboard = Device::Current().type == DeviceType::Desktop;
    for (SceneObject* key : keys) key->SetActive(hasKeyboard);
}

void HandlingHint::OnStart() {
    // When play has already begun, the start event may be past, and waiting for it could leave the
    // hint unseen.
    if (GameMode::IsPlaying()) return BeginSteering();
    AddToThis(Streams::From(GameMode::OnGameModeStarted()).First().Subscribe([this](GameMode&) { BeginSteering(); }));
}

void HandlingHint::BeginSteering() {
    lesson = Lesson::Steering;
    ViewExtensions::Show(this);
}

void HandlingHint::OnFrame() {
    if (lesson == Lesson::None) return;
    if (!GameMode::IsPlaying()) {
        lesson = Lesson::None;
        return ViewExtensions::Hide(this);
    }
    lesson == Lesson::Steering ? Steer() : DriveBack();
}

void HandlingHint::Steer() {
    if (!LeftRightInProgress()) return EndSteering();
    const float steer = TouchInput::Steer();
    HintObject& side = steer > 0 ? right : left;
    if (steer == 0 || !side.IsPresents()) return;
    // The time needn't be in one piece: with 2 seconds required, 1.2 seconds to the left fill the
    // bar to 0.6, and 0.8 seconds more at any later moment complete it.
    side.AddSteerTime(Time::Delta());
    if (side.progress) side.progress->SetFraction(side.TotalTime() / requiredTime);
    if (side.TotalTime() < requiredTime) return;
    side.Deactivate();
    learnedSound.Play();
}

void HandlingHint::EndSteering() {
    // The step goes up before the next flag is read, so whether driving back is due is judged by
    // the new state of the tutorial.
    if (Tutorial::Flags::Show::LeftRightHint()) Tutorial::IncreaseStep(StepCompletionMode::Natural);
    if (!Tutorial::Flags::Show::RearMoveHint() || Tutorial::ShouldSkipCurrentStep()) return Finish();
    AskToDriveBack();
}

// ---- Back

void HandlingHint::AskToDriveBack() {
    lesson = Lesson::DrivingBack;
    Time::SetScale(0);
    if (steerMessage) steerMessage->SetActive(false);
    if (driveBackMessage) driveBackMessage->SetActive(true);
    messageShowed.Raise();
    // Has to run in real time, since the game's clock stands still until BeginDrivingBack sets the
    // scale back to 1.
    AddToThis(Streams::Interval(BackCheckPeriod, Streams::Clocked::RealTime)
                  .Where([](std::int64_t) { return TouchInput::BackwardMove(); })
                  .First()
                  .Subscribe([this](std::int64_t) { BeginDrivingBack(); }));
}

void HandlingHint::BeginDrivingBack() {
    Time::SetScale(1);
    if (driveBackMessage) driveBackMessage->SetActive(false);
    continueButtonClicked.Raise();
}

bool HandlingHint::BackInProgress() const {
    return driveBackTime < RequiredBackTime;
}

void HandlingHint::DriveBack() {
    if (TouchInput::BackwardMove()) driveBackTime += Time::Delta();
    if (!BackInProgress()) Finish();
}

void HandlingHint::Finish() {
    // Keeps the next frame from finishing the lesson again.
    lesson = Lesson::None;
    allHintsDeactivated.Raise();
    ViewExtensions::Hide(this);
    // After steering alone, EndSteering has already raised the step where that was due. The flag
    // still holds after driving back, or when that part was skipped, and then the step goes up
    // here.
    if (!Tutorial::Flags::Show::RearMoveHint()) return;
    Tutorial::IncreaseStep(StepCompletionMode::Natural);
    Console::Log(Format("Transited to tutorial step {0}", Tutorial::CurrentStep()));
}

}  // namespace Vrumble::TutorialSystem
