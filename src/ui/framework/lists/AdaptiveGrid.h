#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiPart.h"

namespace Vrumble {

/// Spreads children evenly over a rectangle, row by row from the top. They keep their own sizes.
class AdaptiveGrid final : public UiPart {
    DECLARE_TYPE(AdaptiveGrid)
public:
    void UpdateLayout();

protected:
    void OnStart() override;

private:
    Handle<RectTransform> _container;  ///< its own object when none is set
    int _columns = 1;                  ///< at most
};

}  // namespace Vrumble
