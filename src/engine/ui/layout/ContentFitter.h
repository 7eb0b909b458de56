#pragma once

#include "engine/ui/UiPart.h"

namespace Engine {

/// Makes its object as large as its content would like it to be: a text, a picture, a layout group.
class ContentFitter final : public UiPart {
    DECLARE_TYPE(ContentFitter)
public:
    bool Fits(Axis axis) const { return axis == Axis::Horizontal ? fitsWidth : fitsHeight; }
    void SetFits(bool width, bool height);

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    bool fitsWidth = true;
    bool fitsHeight = true;
};

}  // namespace Engine
