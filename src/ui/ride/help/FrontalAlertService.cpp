/*
 * Checks every few frames whether a running police car lies straight ahead of the player's, and
 * shows a window with an arrow while one does. Init and each change of the setting lead to
 * FollowSettings, which stops the check and starts it again only if it is allowed and the car is
 * in the game. Whether the window is enabled is the only record of an alert, so the check reads it
 * before changing it. A crash sends the counts to analytics and ends the watch.
 */
#include "ui/ride/help/FrontalAlertService.h"

#include <cmath>
#include <numbers>

#include "app/analytics/Events.h"
#include "core/graphics/RideCamera.h"
#include "core/names/Literals.h"
#include "core/physics/PhysicsExtensions.h"
#include "core/settings/Settings.h"
#include "engine/events/Streams.h"
#include "engine/graphics/Camera.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "ride/GamemodeSettings.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

DEFINE_TYPE(FrontalAlertService, BASES(CarInitableBehaviourService) FIELDS(deviance, frameInterval, window, alertArrow))

namespace {

/// A car that dips its nose or takes a kerb still heads the same way.
Vector3 OnGround(Vector3 way) {
    return {way.x, 0, way.z};
}

}  // namespace

bool FrontalAlertService::IsAlert() const {
    return window && window->IsEnabled();
}

void FrontalAlertService::Init(VehicleController& player) {
    Deactivate();
    // Drops the settings subscription of the previous car, or FollowSettings would run twice for
    // each change.
    subscriptions.Clear();
    car = &player;
    // A revived player keeps what they have chosen since.
    if (const GameMode* mode = GamemodeSettings::Current().GetCurrentMode(); mode && !std::exchange(hasRideBegun, true))
        Settings::SetAllowCollisionAler(mode->AllowFrontalAlert());
    FollowSettings();
    AddToThis(Settings::CollisionAlertSettingsChanged().Subscribe([this] { FollowSettings(); }));
}

void FrontalAlertService::FollowSettings() {
    // Activate replaces both streams without looking at the old ones, so they have to end first.
    Deactivate();
    if (Settings::AllowCollisionAler() && CarExtensions::IsInGame(car)) Activate();
}

void FrontalAlertService::Activate() {
    update = Streams::EveryNthFrame(frameInterval).Subscribe([this](std::int64_t) { CheckFrontalImpact(); });
    crash = car->Crashed().Subscribe([this](const DamageSource&) {
        Report();
        Deactivate();
    });
    AddToThis(update);
    AddToThis(crash);
}

void FrontalAlertService::Deactivate() {
    if (window) window->SetEnabled(false);
    update.Dispose();
    crash.Dispose();
}

void FrontalAlertService::CheckFrontalImpact() {
    if (!CarExtensions::IsInGame(car)) return Deactivate();
    const Transform& place = car->GetTransform();
    const VehicleController* ahead = nullptr;
    for (const VehicleController* police : VehicleRegistry::GetGroup(CarGroup::Cop)) {
        if (!CarExtensions::IsInGame(police) || !police->GetEngine().IsRunning()) continue;
        const Vector3 way = OnGround(police->GetTransform().Position() - place.Position());
        // With a deviance of 2, police 50 m ahead and 1 m to the side is at 1.1 degrees and
        // counts; at 2 m to the side it is at 2.3 and doesn't. Distance plays no part, and of
        // several matches the last in the group is pointed at.
        if (std::abs(PhysicsExtensions::AngleTo(Vector3(), OnGround(place.Forward()), way)) <= deviance) ahead = police;
    }
    // Has to come before the window is switched on, since IsAlert reads the window. An alert that
    // passes from one police car to another counts once.
    if (ahead && !IsAlert()) Count(*ahead);
    window->SetEnabled(ahead);
    if (ahead) PointTo(*ahead);
}

void FrontalAlertService::Count(const VehicleController& police) {
    ++(police.Name().find(Literals::POSTFIX::PUNISH) != std::string::npos ? punishAlerts : defaultAlerts);
    lastAlertTime = Time::Now();
}

void FrontalAlertService::PointTo(const VehicleController& police) {
    // Set before the early return, so the report has it even without a camera or an arrow.
    lastAlertFrame = Time::Now();
    const Camera* camera = RideCamera::Current();
    if (!camera || !alertArrow) return;
    const Vector3 way = police.GetTransform().Position() - car->GetTransform().Position();
    const Transform& eye = camera->GetTransform();
    // The angle runs from the screen's right towards its top. Police towards the top gives 90,
    // less 90 is 0, and the arrow stays unturned; police to the right gives 0 - 90 = -90.
    const float fromRight = std::atan2(Dot(way, eye.Up()), Dot(way, eye.Right()));
    alertArrow->SetLocalRotation(Quaternion::Euler(0, 0, fromRight * 180 / std::numbers::pi_v<float> - 90));
}

/// The times are seconds before the crash, as negative numbers.
void FrontalAlertService::Report() const {
    // Nothing resets the counts, so a second crash after a revival reports the totals so far.
    EVENT::MODE::CUSTOM("FRONTAL_ALERT")
        .Param("default", defaultAlerts)
        .Param("punish", punishAlerts)
        .Param("last_appear", lastAlertTime - Time::Now())
        .Param("last_frame", lastAlertFrame - Time::Now())
        .Log();
}

}  // namespace Vrumble
