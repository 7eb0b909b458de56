#pragma once

#include "ui/framework/bars/Progressbar.h"

namespace Vrumble {

/// A bar that nobody sees: it only keeps its numbers.
class DummyProgressbar final : public Progressbar {
    DECLARE_TYPE(DummyProgressbar)
public:
    float Value() const override { return value; }
    void SetValue(float newValue) override { value = newValue; }
    float MaxValue() const override { return max; }
    void SetMaxValue(float newMax) override { max = newMax; }
    float MinValue() const override { return min; }
    void SetMinValue(float newMin) override { min = newMin; }

private:
    float value = 0;
    float min = 0;
    float max = 0;
};

}  // namespace Vrumble
