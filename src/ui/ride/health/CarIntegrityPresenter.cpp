/*
 * Ties one health bar to one car at a time and can be used again for the next. Init picks the bar
 * and the way to read the hull, then subscribes to its changes; each change runs the stored getter
 * and passes the value to the chosen bar, while OnLateFrame keeps it above the car. A crash or a
 * vanished car raises HostDestroyed, and StopUpdate puts the presenter to rest.
 */
#include "ui/ride/health/CarIntegrityPresenter.h"

#include "engine/base/Error.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Panel.h"
#include "ui/framework/bars/SegmentedProgressbar.h"
#include "ui/framework/texts/EmergingText.h"
#include "ui/framework/texts/TextGUI.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageProfile.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/camera/CameraScript.h"

namespace Vrumble {

DEFINE_TYPE(CarIntegrityPresenter,
            BASES(DisposableBehaviour) FIELDS(canvasGroup, progressbar, segmentedProgressbar, playerName, fill,
                                              playerColor, othersColor, positionOffset))

void CarIntegrityPresenter::Init(VehicleController& car) {
    if (!car.GetBody()) return;
    // What is left from an earlier car goes first, or its changes would still redraw this bar.
    subscriptions.Clear();
    canvasGroup->SetAlpha(1);
    if (fill) fill->SetColor(&car == VehicleRegistry::CurrentPlayer() ? playerColor : othersColor);
    if (&car == VehicleRegistry::CurrentPlayer()) EmergingText::KeepClearOf(GetTransform());
    carTransform = &car.GetBody()->GetTransform();
    defaultSize = carTransform->LocalScale().x;
    // Sets the getter and the bar that DisplayIntegrity needs, so it comes before the first
    // reading. isFollowing is set before that too, since a failed reading turns it off again.
    InitializeDamageDisplayRules(car);
    isFollowing = true;
    DisplayIntegrity();
    AddToThis(car.Hull().IntegrityChanged().Subscribe([this] { DisplayIntegrity(); }));
    AddToThis(car.Crashed().Subscribe([this](const DamageSource&) { hostDestroyed.Raise(); }));
}

void CarIntegrityPresenter::InitializeDamageDisplayRules(VehicleController& car) {
    // Holds the car by a handle and throws once it is gone, which DisplayIntegrity turns into an
    // empty bar.
    const auto hull = [car = Handle<VehicleController>(&car)]() -> const SimpleHull& {
        if (!car) throw NullReferenceError("the car is gone");
        return car->Hull();
    };
    const DamageProfile& rules = DamageProfile::Current();
    if (rules.UseSegments() && segmentedProgressbar) {
        segmentedProgressbar->Init(progressbar);
        currentProgressbar = segmentedProgressbar;
        // The maximum goes through the same conversion as the value, so a whole hull fills the
        // bar.
        currentProgressbar->SetMaxValue(float(rules.IntegrityToSegments(hull().Integrity())));
        currentIntegrityGetter = [hull] {
            return float(DamageProfile::Current().IntegrityToSegments(hull().IntegrityRemains()));
        };
        return;
    }
    if (segmentedProgressbar) segmentedProgressbar->Hide();
    currentProgressbar = progressbar;
    currentProgressbar->SetMaxValue(hull().Integrity());
    currentIntegrityGetter = [hull] { return hull().IntegrityRemains(); };
}

void CarIntegrityPresenter::ShowName(const std::string& name) {
    if (playerName) playerName->SetText(name);
}

// An empty getter throws as well, so a call after StopUpdate also shows zero and logs the
// exception.
void CarIntegrityPresenter::DisplayIntegrity() {
    try {
        DisplayIntegrity(currentIntegrityGetter());
    } catch (...) {
        DisplayIntegrity(0);
        isFollowing = false;
        subscriptions.Clear();
        Console::Exception(std::current_exception());
    }
}

void CarIntegrityPresenter::DisplayIntegrity(float value) {
    currentProgressbar->SetValue(value);
}

void CarIntegrityPresenter::OnLateFrame() {
    if (isFollowing) Follow();
}

/// Above the car, and towards the camera, which turns.
void CarIntegrityPresenter::Follow() {
    if (!carTransform || !carTransform->Owner().IsActive()) {
        // Turned off before the event, so that it is raised once and not again each frame.
        isFollowing = false;
        hostDestroyed.Raise();
        return;
    }
    // With the default offset, a car taken on at scale 1 that grows to 1.5 has its bar 2.6 * 1.5 =
    // 3.9 m up.
    const float growth = carTransform->LocalScale().x / defaultSize;
    GetTransform().SetPosition(carTransform->Position() + positionOffset * growth);
    if (const auto camera = CameraScript::Instance())
        if (const Camera* eye = camera->Cam()) GetTransform().SetRotation(eye->GetTransform().Rotation());
}

void CarIntegrityPresenter::StopUpdate() {
    // An empty getter marks a bar at rest, so a second call does nothing.
    if (!currentIntegrityGetter) return;
    subscriptions.Clear();
    isFollowing = false;
    currentIntegrityGetter = nullptr;
    canvasGroup->SetAlpha(0);
    ShowName("");
}

}  // namespace Vrumble
