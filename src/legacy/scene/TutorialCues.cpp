#include "legacy/scene/TutorialCues.h"

#include <cmath>
#include <utility>

#include "engine/scene/SceneObject.h"
#include "legacy/Controller.h"
#include "legacy/cars/Touch.h"
#include "legacy/language/StringRead.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(TutorialCues, BASES(Component) FIELDS(panel, words, touch) CALLS(Say, Turn, WaitForTouch, NextStep))

void TutorialCues::Say(std::string id) {
    panel->SetActive(true);
    words->Change(std::move(id));
}

void TutorialCues::Turn(float seconds) {
    touch->SetTutorial(std::abs(seconds), seconds < 0 ? -1 : 1);
}

void TutorialCues::WaitForTouch() {
    Controller::Instance()->TutorialWaiting();
}

void TutorialCues::NextStep() {
    Controller::Instance()->NextTutorialStep();
}

}  // namespace Vrumble::Legacy
