/*
 * Keeps the touches in the order in which they began and turns the latest into steering for the
 * player's car each frame. The keyboard axis counts only while no touch is held. In the tutorial
 * the frame plays the turn set by SetTutorial instead.
 */
#include "legacy/cars/Touch.h"

#include "engine/input/Input.h"
#include "engine/platform/Display.h"
#include "engine/time/Time.h"
#include "engine/ui/events/PointerEvent.h"
#include "legacy/Controller.h"
#include "legacy/cars/Car_old.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(Touch, BASES(Component))

void Touch::SetTutorial(float time, int side) {
    tutorialTurning = time;
    tutorialSide = side;
}

int Touch::GetTouchById(int id) const {
    int index = int(touches.size()) - 1;
    while (index >= 0 && touches[std::size_t(index)].id != id) --index;
    return index;
}

void Touch::OnPress(const PointerEvent& event) {
    touches.push_back({event.id, true, event.position});
    if (Controller* controller = Controller::Instance()) controller->OnTutorialTouched();
}

void Touch::OnRelease(const PointerEvent& event) {
    if (const int index = GetTouchById(event.id); index >= 0) touches.erase(touches.begin() + index);
}

void Touch::OnDisable() {
    // The touches stay in the list, so they can still be found by id, but they no longer steer.
    for (SingleTouch& touch : touches) touch.me = false;
}

float Touch::WantedSteer() const {
    if (touches.empty()) return Input::Axis("Horizontal");
    if (!touches.back().me) return 0;
    // On a display 1000 pixels wide, 700 steers right, while 500 and less steer left.
    return touches.back().pos.x / float(Display::Width()) > 0.5f ? 1 : -1;
}

void Touch::OnFrame() {
    constexpr int StepOfLongTurn = 3;
    Car_old* player = Car_old::Player();
    if (!player) return;
    // Once the car has been steered, a 0 is passed on too, or it would keep turning after the
    // release.
    if (!Controller::IsTutorial()) {
        // A player who doesn't steer doesn't start the car.
        if (const float steer = WantedSteer(); steer != 0 || player->SteerInput() != 0) player->SetSteerInput(steer);
        return;
    }

    Controller& controller = *Controller::Instance();
    if (tutorialTurning > 0) {
        tutorialTurning -= Time::Delta();
        player->SetSteerInput(float(tutorialSide));
    } else {
        // Setting even 0 starts the car, so in the tutorial it drives off without the player.
        player->SetSteerInput(0);
        if (controller.TutorialStep() == StepOfLongTurn) controller.NextTutorialStep();
    }
    if (Input::Axis("Horizontal") != 0) controller.OnTutorialTouched();
}

}  // namespace Vrumble::Legacy
