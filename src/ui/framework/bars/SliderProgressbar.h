#pragma once

#include "engine/ui/controls/Slider.h"
#include "ui/framework/bars/Progressbar.h"

namespace Vrumble {

/// Uses a slider, which needn't have a knob. It keeps the value within its ends.
class SliderProgressbar : public Progressbar {
    DECLARE_TYPE(SliderProgressbar)
public:
    float Value() const override { return slider->Value(); }
    void SetValue(float value) override { slider->SetValue(value); }
    float MaxValue() const override { return slider->Highest(); }
    void SetMaxValue(float value) override { slider->SetRange(slider->Lowest(), value); }
    float MinValue() const override { return slider->Lowest(); }
    void SetMinValue(float value) override { slider->SetRange(value, slider->Highest()); }

private:
    Handle<Slider> slider;
};

}  // namespace Vrumble
