#pragma once

#include <optional>
#include <string>

#include "core/Vrumble.h"
#include "engine/events/EventList.h"
#include "engine/math/AnimationCurve.h"
#include "ui/framework/texts/EmergingPlank.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

/// A text that rises and fades: from the middle of its parent, or from a place of the ride. Afterwards it can be used
/// again.
class EmergingText final : public EmergingPlank {
    DECLARE_TYPE(EmergingText)
public:
    /// The template of all that have no look of their own. Null when it is missing.
    static EmergingText* LoadFromResources();

    /// Texts that rise from places of the ride pass beside that one from now on. It is at the middle of something about
    /// as large as a health bar.
    static void KeepClearOf(Transform& place);

    void Init(const std::string& text, Color color);
    /// Shows the text in the colour that the label has now.
    void Init(const std::string& text) { Init(text, label->GetColor()); }
    /// After `Init`: it rises from that place of the ride, or without one from the middle, and is that part as large as
    /// its template.
    void RiseFrom(std::optional<Vector3> worldPosition, float part);

    EventList<> OnDone;

protected:
    void OnFrame() override;

private:
    void Move();
    /// How far to the right a text at that offset from the place that is kept clear has to step aside, in units.
    float StepAside(Vector2 offset);

    Handle<TextGUI> label;
    Vector3 direction{0, 1, 0};
    float pathLenght = 300;                                                 ///< units
    float showTime = 3;                                                     ///< seconds
    AnimationCurve scaleCurve = AnimationCurve::Linear(0, 1, 1, 1);         ///< by part of the time
    AnimationCurve moveCurve = AnimationCurve::Linear(0, 0, 1, 1);          ///< part of the path by part of the time
    AnimationCurve graphicAlphaCurve = AnimationCurve::Linear(0, 1, 1, 0);  ///< by part of the time

    double startTime = 0;
    Vector3 targetPosition;
    std::optional<Vector3> worldOrigin;
    float size = 1;
    float side = 0;  ///< on which it passes the place that is kept clear: -1 left, 1 right, 0 undecided
};

}  // namespace Vrumble
