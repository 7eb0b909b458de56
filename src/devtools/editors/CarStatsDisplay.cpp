/*
 * Shows live numbers of the player's car in developer builds. When a player appears, the axles of
 * the car are collected and each is matched by index with a text column copied from the headings.
 * While there is a car, the general text is rewritten in each frame, but the columns only after
 * more than 200 ms have passed. The columns form a pool that grows and never shrinks, so another
 * car can take them over.
 */
#include "devtools/editors/CarStatsDisplay.h"

#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/engines/IEngine.h"
#include "carlogic/wheels/AbstractWheel.h"
#include "carlogic/wheels/Axle.h"
#include "carlogic/wheels/Chassis.h"
#include "core/app/PlatformConditioned.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/physics/WheelHit.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "ride/handlers/InputCarHandler.h"
#include "ui/framework/texts/TextGUI.h"
#include "vehicles/CarExtensions.h"

namespace Vrumble {

DEFINE_TYPE(CarStatsDisplay, BASES(Component) FIELDS(speedView, infoText))

void CarStatsDisplay::OnCreate() {
    // In other builds the owner is given up before the subscription is made, so the display
    // doesn't listen for players there.
    if (!PlatformConditioned::IsDevBuild()) return Destroy(&Owner());
    timer.Start();
    Own(InputCarHandler::OnPlayerAppeared().Subscribe([this](InputCarHandler& handler) { OnPlayerAppeared(handler); }));
}

void CarStatsDisplay::OnPlayerAppeared(InputCarHandler& handler) {
    // The cast gives null for a car of another class, which empties the axles and hides the
    // columns.
    InitWheelsInfo(dynamic_cast<CarBehaviour*>(handler.Car()));
}

void CarStatsDisplay::InitWheelsInfo(CarBehaviour* shown) {
    car = shown;
    axles.clear();
    if (car && car->GetChassis())
        for (Axle* axle : car->GetChassis()->Axles()) axles.push_back(axle);
    // Only missing columns are made: after a car with two axles, one with three adds a single
    // column.
    while (wheelInfos.size() < axles.size()) {
        wheelInfos.push_back(Instantiate(*infoText, infoText->GetTransform().Parent()));
        RectTransform& column = *RectTransform::From(&wheelInfos.back()->GetTransform());
        // The size already counts the new column, so at a width of 50 the first copy moves by 50
        // from the headings and the second by 100.
        column.SetAnchoredPosition(column.AnchoredPosition() + Vector2(column.Width() * float(wheelInfos.size()), 0));
    }
    for (std::size_t i = 0; i < wheelInfos.size(); ++i) wheelInfos[i]->Owner().SetActive(i < axles.size());
    DisplayWheelInfo();
}

void CarStatsDisplay::OnFrame() {
    constexpr double WheelInfoPeriod = 200;  // ms; faster numbers can't be read
    if (!car) return;
    const IEngine& engine = car->GetOldEngine();
    speedView->SetText(Format("HP: {0:N0}\nSpeed: {1:N1}\n", car->Hull().IntegrityRemains(), engine.Speed()) +
                       Format("({0:N2} : {1:N2} : {2:N2})", engine.SpeedCoeff(), CarExtensions::AverageRPMCoeff(*car),
                              engine.TorqueCoeff()));
    if (timer.ElapsedMilliseconds() <= WheelInfoPeriod) return;
    DisplayWheelInfo();
    timer.Restart();
}

void CarStatsDisplay::DisplayWheelInfo() {
    for (std::size_t i = 0; i < axles.size() && axles[i]; ++i) SetWheelInfo(*wheelInfos[i], *axles[i]);
}

void CarStatsDisplay::SetWheelInfo(TextGUI& label, const Axle& axle) {
    if (!axle.Wheel_L()) return;
    // Averages one member of the ground hit over the axle's wheels. A wheel in the air counts as 0
    // and its hit isn't dereferenced: 0.4 on one wheel and the other in the air give 0.2.
    const auto slip = [&axle](float WheelHit::*which) {
        return axle.Average([which](const AbstractWheel& wheel) {
            return wheel.IsGrounded() ? (*wheel.GetCollider()->GroundHit()).*which : 0;
        });
    };
    // Length of one turn times turns a second: a circumference of 2 at 600 turns a minute gives
    // 20.
    const float surfaceSpeed = axle.Average(&AbstractWheel::Circumference) * axle.AverageRPM() / 60;
    label.SetText(Format("{0} |\n{1:N1} |\n{2:N1} |\n{3:N2} |\n{4:N2} |\n{5:N2} |", Replace(axle.Name(), "Axle", ""),
                         axle.AverageTorque(), axle.AverageRPM(), slip(&WheelHit::sidewaysSlip),
                         slip(&WheelHit::forwardSlip), surfaceSpeed));
}

}  // namespace Vrumble
