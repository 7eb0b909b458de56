/*
 * Moves a label along a straight path and changes its opacity by curves until its time is up. Init
 * sets the start time and the end point and activates the object; OnFrame then works out each
 * frame from the time passed, so the object can be used again through another Init.
 */
#include "ui/ride/EmergingText.h"

#include <algorithm>

#include "core/settings/ResourceLoader.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(EmergingText,
            BASES(Component) FIELDS(OnDone, label, direction, pathLenght, showTime, moveCurve, graphicAlphaCurve))

EmergingText* EmergingText::LoadFromResources() {
    return ResourceLoader::LoadTemplate<EmergingText>("EmergingText");
}

void EmergingText::Init(const std::string& text, Color color) {
    label->SetText(text);
    label->SetColor(color);
    startTime = Time::Now();
    // Normalizing leaves pathLenght alone to set the distance: direction (0, 2) with length 50
    // ends at (0, 50).
    targetPosition = direction.Normalized() * pathLenght;
    Owner().SetActive(true);
}

void EmergingText::OnFrame() {
    const auto time = float(Time::Now() - startTime);
    if (time > showTime) {
        OnDone.Invoke();
        Owner().SetActive(false);
        return;
    }
    // Runs from 0 to 1, as later times have returned above: 0.5 of a showTime of 2 gives 0.25.
    const float part = time / showTime;
    // The clamp keeps a curve that overshoots from leaving the path.
    const Vector3 place = targetPosition * std::clamp(moveCurve.Evaluate(part), 0.f, 1.f);
    if (RectTransform* rect = RectTransform::From(&GetTransform())) rect->SetAnchoredPosition({place.x, place.y});
    Color color = label->GetColor();
    color.a = graphicAlphaCurve.Evaluate(part);
    label->SetColor(color);
}

}  // namespace Vrumble
