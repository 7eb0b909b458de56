#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "engine/ui/UiPart.h"

namespace Engine {
class RowLayout;
}

namespace Vrumble {

/// Spaces the children of a row, which are equally wide, so that they reach from end to end.
class SegmentsLayout final : public UiPart {
    DECLARE_TYPE(SegmentsLayout)
public:
    void UpdateLayout();

private:
    Handle<RowLayout> _horizontal;  ///< that of its own object when none is set
};

}  // namespace Vrumble
