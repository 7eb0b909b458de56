/*
 * Animates a text along a path while curves set its size and opacity. `Init` starts the clock and
 * resets the origin, `RiseFrom` may then set a place of the ride, and `OnFrame` moves the text
 * until its time is up. A shared place can be kept clear, and texts rising from the ride are
 * pushed sideways around it.
 */
#include "ui/framework/texts/EmergingText.h"

#include <algorithm>

#include "core/graphics/RideCamera.h"
#include "core/settings/ResourceLoader.h"
#include "engine/base/FirstUse.h"
#include "engine/graphics/Camera.h"
#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

namespace {

Handle<Transform>& PlaceClearOfTexts() {
    static FirstUse<Handle<Transform>> place;
    return place;
}

}  // namespace

DEFINE_TYPE(EmergingText, BASES(EmergingPlank) FIELDS(OnDone, label, direction, pathLenght, showTime, moveCurve,
                                                      graphicAlphaCurve, scaleCurve))

EmergingText* EmergingText::LoadFromResources() {
    return ResourceLoader::LoadTemplate<EmergingText>("EmergingText");
}

void EmergingText::KeepClearOf(Transform& place) {
    PlaceClearOfTexts() = &place;
}

void EmergingText::Init(const std::string& text, Color color) {
    label->SetText(text);
    label->SetColor(color);
    startTime = Time::Now();
    targetPosition = direction.Normalized() * pathLenght;
    // Clears what `RiseFrom` set for the previous use, so `RiseFrom` has to come after `Init`.
    worldOrigin.reset();
    size = 1;
    side = 0;
    Owner().SetActive(true);
}

void EmergingText::RiseFrom(std::optional<Vector3> worldPosition, float part) {
    worldOrigin = worldPosition;
    size = part;
    // A row of them looks alive when no two hang alike.
    GetTransform().SetLocalRotation(Quaternion::Euler({0, 0, Random::Shared().Real(-6, 6)}));
    // Places the text at once, so it isn't seen where its last use ended.
    Move();
}

void EmergingText::OnFrame() {
    if (Time::Now() - startTime > showTime) {
        // Listeners run while the object is still active; it is switched off after whatever they
        // do.
        OnDone.Invoke();
        Owner().SetActive(false);
        return;
    }
    Move();
}

float EmergingText::StepAside(Vector2 offset) {
    constexpr Vector2 HalfBar(72, 18);  // units, seen from close by and with a gap around it
    constexpr float LargestPop = 1.15f, HalfTextHeight = 30;
    const Vector2 room = HalfBar + Vector2(label->GetTextWidth() / 2 * LargestPop, HalfTextHeight) * size;
    // The text begins to give way well before it is level with the bar, so it never jumps.
    const float nearness = std::clamp(2 - std::abs(offset.y) / room.y, 0.f, 1.f);
    // The side follows the offset only while the text is far off. Once near it is kept, or a text
    // close to the middle could flip from side to side.
    if (nearness == 0 || side == 0) side = offset.x < 0 ? -1 : 1;
    return side * std::max(room.x - side * offset.x, 0.f) * nearness;
}

void EmergingText::Move() {
    const float part = float(Time::Now() - startTime) / showTime;
    // The clamp keeps a curve that overshoots from leaving the path. Halfway along a linear curve,
    // a length of 300 gives 150.
    Vector2 place = Vector2(targetPosition) * std::clamp(moveCurve.Evaluate(part), 0.f, 1.f);
    RectTransform* rect = RectTransform::From(&GetTransform());
    if (!rect) return;
    const Handle<Camera> camera = RideCamera::Current();
    if (worldOrigin && camera && rect->ParentRect()) {
        const auto inParent = [&](Vector3 point) {
            // Viewport coordinates run from 0 to 1, so taking off a half measures from the middle:
            // 0.75 in a parent 800 wide is 200.
            return Scale(Vector2(camera->ToViewport(point)) - Vector2::One() / 2, rect->ParentRect()->Size());
        };
        place += inParent(*worldOrigin);
        // Worked out anew in each call, as the camera and the place may have moved.
        if (const Transform* clear = PlaceClearOfTexts(); clear && clear->Owner().IsActive())
            place.x += StepAside(place - inParent(clear->Position()));
    }
    rect->SetAnchoredPosition(place);
    rect->SetLocalScale(Vector3::One() * size * scaleCurve.Evaluate(part));
    Color color = label->GetColor();
    color.a = graphicAlphaCurve.Evaluate(part);
    label->SetColor(color);
}

}  // namespace Vrumble
