#include "legacy/scene/CameraDirector.h"

#include <algorithm>
#include <utility>

#include "engine/scene/SceneObject.h"
#include "legacy/Controller.h"
#include "legacy/cars/Car_old.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(CameraDirector, BASES(Component))

void CameraDirector::OnCreate() {
    usualRotation = GetTransform().Rotation();
    usualEye = Get<CameraScript>()->Cam()->GetTransform().LocalPosition();
    Own(Controller::OnGameStateChanged().Subscribe([this](bool) { OnGameStateChanged(); }));
}

void CameraDirector::OnFrame() {
    Car_old* player = Car_old::Player();
    if (!player || followed == player) return;
    followed = player;
    Get<CameraScript>()->SetTarget(
        player->GetBody(), [car = followed] { return car ? std::min(car->Speed() / car->MaxSpeed(), 1.f) : 0; });
}

void CameraDirector::OnGameStateChanged() {
    const bool selects = Controller::GameState() == Controller::GameStates::Selection;
    if (std::exchange(isClose, selects) == selects) return;
    CameraScript& rig = *Get<CameraScript>();
    rig.Cam()->GetTransform().SetLocalPosition(selects ? Vector3() : usualEye);
    rig.Cam()->SetFocus(selects ? 25 : usualEye.Length());
    if (selects) return;
    rig.Cam()->SetOrthographic(true);
    GetTransform().SetRotation(usualRotation);
    rig.MoveImmediate();
}

}  // namespace Vrumble::Legacy
