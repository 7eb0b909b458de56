#pragma once

#include "engine/ui/SpriteImage.h"
#include "ui/framework/bars/Progressbar.h"

namespace Vrumble {

/// Shows a part of a picture. The picture follows the value; new ends show with the next one.
class ImageProgressbar final : public Progressbar {
    DECLARE_TYPE(ImageProgressbar)
public:
    float Value() const override { return value; }
    void SetValue(float newValue) override;
    float MaxValue() const override { return max; }
    void SetMaxValue(float newMax) override { max = newMax; }
    float MinValue() const override { return min; }
    void SetMinValue(float newMin) override { min = newMin; }

private:
    Handle<SpriteImage> fill;
    float value = 0;
    float min = 0;
    float max = 1;
};

}  // namespace Vrumble
