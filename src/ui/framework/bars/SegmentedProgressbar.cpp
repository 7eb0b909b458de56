/*
 * Passes its numbers to another bar and keeps a row of marks in step with that bar's high end.
 * `Init` and `SetMaxValue` both lead to `UpdateSegments`, which sets the number of marks at once
 * and has them laid out a frame later. The inner bar has to be set before a value is read or
 * written.
 */
#include "ui/framework/bars/SegmentedProgressbar.h"

#include "core/base/WhileAlive.h"
#include "engine/events/Streams.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "ui/framework/lists/ArrayObjects.h"
#include "ui/framework/lists/SegmentsLayout.h"

namespace Vrumble {

DEFINE_TYPE(SegmentedProgressbar, BASES(Progressbar) FIELDS(progressbar, arrayObjects, layout))

void SegmentedProgressbar::SetMaxValue(float value) {
    // Comes first, since `UpdateSegments` reads the end back from the inner bar.
    progressbar->SetMaxValue(value);
    UpdateSegments();
}

void SegmentedProgressbar::Init(Progressbar* bar) {
    progressbar = bar;
    arrayObjects->Owner().SetActive(true);
    UpdateSegments();
}

void SegmentedProgressbar::Hide() {
    // Only the marks go; the bar below stays and still takes values.
    arrayObjects->Owner().SetActive(false);
}

void SegmentedProgressbar::UpdateSegments() {
    // A high end of 5 gives 6 marks around 5 pieces.
    arrayObjects->SetCount(RoundToInt(MaxValue()) + 1);
    // The row has its width in the next frame.
    Streams::NextFrame().Subscribe(WhileAlive(*layout, &SegmentsLayout::UpdateLayout)).KeepForever();
}

}  // namespace Vrumble
