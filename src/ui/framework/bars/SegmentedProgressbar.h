#pragma once

#include "ui/framework/bars/Progressbar.h"

namespace Vrumble {

class ArrayObjects;
class SegmentsLayout;

/// Lays marks over another bar that divide it into pieces of 1.
class SegmentedProgressbar final : public Progressbar {
    DECLARE_TYPE(SegmentedProgressbar)
public:
    float Value() const override { return progressbar->Value(); }
    void SetValue(float value) override { progressbar->SetValue(value); }
    float MaxValue() const override { return progressbar->MaxValue(); }
    void SetMaxValue(float value) override;
    float MinValue() const override { return progressbar->MinValue(); }
    void SetMinValue(float value) override { progressbar->SetMinValue(value); }

    /// Shows the marks, over that bar from now on.
    void Init(Progressbar* bar);
    /// Takes the marks off the bar.
    void Hide();

private:
    void UpdateSegments();

    Handle<Progressbar> progressbar;
    Handle<ArrayObjects> arrayObjects;  ///< the marks: one at each end, one between two pieces
    Handle<SegmentsLayout> layout;
};

}  // namespace Vrumble
