#include "ui/framework/texts/EmergingText.h"

#include <algorithm>

#include "core/graphics/RideCamera.h"
#include "core/settings/ResourceLoader.h"
#include "engine/graphics/Camera.h"
#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(EmergingText, BASES(Component) FIELDS(OnDone, label, direction, pathLenght, showTime, moveCurve,
                                                  graphicAlphaCurve, scaleCurve))

EmergingText* EmergingText::LoadFromResources() {
    return ResourceLoader::LoadTemplate<EmergingText>("EmergingText");
}

void EmergingText::Init(const std::string& text, Color color) {
    label->SetText(text);
    label->SetColor(color);
    startTime = Time::Now();
    targetPosition = direction.Normalized() * pathLenght;
    worldOrigin.reset();
    size = 1;
    Owner().SetActive(true);
}

void EmergingText::RiseFrom(std::optional<Vector3> worldPosition, float part) {
    worldOrigin = worldPosition;
    size = part;
    // A row of them looks alive when no two hang alike.
    GetTransform().SetLocalRotation(Quaternion::Euler({0, 0, Random::Shared().Real(-6, 6)}));
    Move();
}

void EmergingText::OnFrame() {
    if (Time::Now() - startTime > showTime) {
        OnDone.Invoke();
        Owner().SetActive(false);
        return;
    }
    Move();
}

void EmergingText::Move() {
    const float part = float(Time::Now() - startTime) / showTime;
    Vector2 place = Vector2(targetPosition) * std::clamp(moveCurve.Evaluate(part), 0.f, 1.f);
    RectTransform* rect = RectTransform::From(&GetTransform());
    if (!rect) return;
    const Handle<Camera> camera = RideCamera::Current();
    if (worldOrigin && camera && rect->ParentRect())
        place += Scale(Vector2(camera->ToViewport(*worldOrigin)) - Vector2::One() / 2, rect->ParentRect()->Size());
    rect->SetAnchoredPosition(place);
    rect->SetLocalScale(Vector3::One() * size * scaleCurve.Evaluate(part));
    Color color = label->GetColor();
    color.a = graphicAlphaCurve.Evaluate(part);
    label->SetColor(color);
}

}  // namespace Vrumble
