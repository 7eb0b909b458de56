#pragma once

#include <functional>
#include <string>
#include <utility>

#include "Sight.h"
#include "engine/graphics/Shape.h"
#include "engine/input/InputQueue.h"
#include "engine/input/Key.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/platform/Display.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/Panel.h"
#include "engine/ui/PanelStyle.h"
#include "engine/ui/controls/Button.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/physics/VehiclePhysicalModel.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

/// Somebody who has never seen the game, and does only what its screen says: follows the arrows on the road with two
/// thumbs, fires when there is a button for it, and presses the yellow block or what a message points at.
class Newcomer {
public:
    /// Decides what to do in the next frame.
    void Act() {
        const VehicleController* car = VehicleRegistry::CurrentPlayer();
        if (CarExtensions::IsInGame(car) && car->GetEngine().IsRunning() && Time::Scale() > 0) {
            Drive(*car);
        } else {
            HoldThumbs(false, false);
        }
        if (++frames % readingFrames == 0) PressNextStep();
    }

    /// The arrow on the road that lies next ahead of a place; null in a ride, which has none.
    static const Transform* NextArrow(Vector3 place) {
        const Transform* nearest = nullptr;
        for (const Shape* shape : Scenes::FindAll<Shape>()) {
            const Transform& arrow = shape->GetTransform();
            if (shape->Name() == "Arrows" && Dot(arrow.Position() - place, arrow.Forward()) > 7 &&
                (!nearest || Distance(arrow.Position(), place) < Distance(nearest->Position(), place)))
                nearest = &arrow;
        }
        return nearest;
    }

    int readingFrames = 30;  ///< between two presses
    /// Hears the name of each button before it is pressed.
    std::function<void(const std::string&)> onPress;

private:
    void Drive(const VehicleController& car) {
        const Transform& place = car.GetTransform();
        if (frames % 6 == 0) goal = NextArrow(place.Position());
        const Vector3 way = goal ? place.DirectionToLocal(goal->Position() - place.Position()) : Vector3::Forward();
        const float aside = way.z > 0 ? way.x / way.Length() : std::copysign(1.f, way.x);

        backingTime -= Time::Delta();
        standingTime = car.PhysicalModel()->GetSpeed() < 1.5f ? standingTime + Time::Delta() : 0;
        if (standingTime > 1) standingTime = 0, backingTime = 1;
        HoldThumbs(backingTime > 0 || aside<-0.08f, backingTime> 0 || aside > 0.08f);
    }

    void HoldThumbs(bool left, bool right) {
        for (const int side : {0, 1}) {
            const bool isDown = side == 0 ? left : right;
            if (std::exchange(thumbs[side], isDown) == isDown) continue;
            const Vector2 place(float(Display::Width()) * (0.25f + 0.5f * float(side)),
                                float(Display::Height()) * 0.75f);
            isDown ? InputQueue::BeginTouch(1 + side, place) : InputQueue::EndTouch(1 + side);
        }
    }

    void PressNextStep() {
        for (const Button* button : Scenes::FindAll<Button>()) {
            const auto* panel = button->Get<Panel>();
            const std::string style = panel && panel->Style() ? panel->Style()->Name() : "";
            const bool isAskedFor = style == "BlockGo" || style == "ThumbButton" || button->Name() == "Hole" ||
                                    button->Name() == "Anywhere";
            if (!isAskedFor || !button->CanInteract() || !Sight::CanReach(*button)) continue;
            if (onPress) onPress(button->Name());
            return InputQueue::Tap(Sight::MiddleOf(button->GetRectTransform()), 3);
        }
        // Shows without a button go on with a tap.
        for (const char* name : {"Next", "WealthBoxWindow(Clone)"})
            if (const auto place = Sight::Reach(name)) return InputQueue::Tap(*place, 3);
    }

    int frames = 0;
    Handle<const Transform> goal;
    bool thumbs[2] = {};
    float standingTime = 0;  ///< seconds
    float backingTime = 0;   ///< seconds for which it still backs off
};

}  // namespace Vrumble
