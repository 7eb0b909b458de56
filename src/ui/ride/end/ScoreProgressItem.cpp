/*
 * Shows one score entry at its full amount, or counts up to it from 0. SetValue writes the bar and
 * the number together, and both the counter and ShowAmount go through it.
 */
#include "ui/ride/end/ScoreProgressItem.h"

#include "core/base/WhileAlive.h"
#include "engine/base/NumberText.h"
#include "engine/events/Streams.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Slider.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(ScoreProgressItem, BASES(ItemView<ScoreEntry>) FIELDS(icon, title, progressbar, progressCount, maxTime))

void ScoreProgressItem::SetData(ScoreEntry value) {
    data = value;
    if (title) title->SetText(data.type->DoneDescription());
    if (icon) icon->SetSprite(data.type->GetIcon());
    ShowAmount();
}

void ScoreProgressItem::SetMaxValue(std::int64_t value) {
    // The amount is written again afterwards, so that the bar gets it under the new range.
    if (progressbar) progressbar->SetRange(0, float(value));
    ShowAmount();
}

void ScoreProgressItem::SetValue(double value) {
    if (progressbar) progressbar->SetValue(float(value));
    if (progressCount) progressCount->SetText(ToText(value, "N0"));
}

Stream<Unit> ScoreProgressItem::AnimatedFill() {
    // Clears an earlier count, so that the animation can be played again.
    counterValue.Reset();
    counterValue.AnimBaseTime = maxTime;
    counterValue.SetNewCurrent(data.amount);
    // Until the first frame the widgets would otherwise still show the whole amount from SetData.
    SetValue(0);
    return Streams::EveryFrame()
        .TakeWhile([self = Handle<ScoreProgressItem>(this)](Unit) {
            // The item may be destroyed while the stream runs, which then ends.
            if (!self) return false;
            // Written before the check, so the value of the last frame is shown too.
            self->SetValue(double(self->counterValue.GetValueToDiplay()));
            return self->counterValue.IsAnimationActive();
        })
        .OnAbandoned(WhileAlive(*this, &ScoreProgressItem::ShowAmount));
}

}  // namespace Vrumble
