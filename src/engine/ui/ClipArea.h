#pragma once

#include "engine/ui/UiPart.h"

namespace Engine {

/// Cuts off everything below its object that reaches beyond its rectangle. Presses don't land there either.
class ClipArea final : public UiPart {
    DECLARE_TYPE(ClipArea)
protected:
    void OnEnable() override { GetRectTransform().parts.clip = this; }
    void OnDisable() override { GetRectTransform().parts.clip = nullptr; }
};

}  // namespace Engine
