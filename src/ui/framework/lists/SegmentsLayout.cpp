#include "ui/framework/lists/SegmentsLayout.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/layout/LineLayout.h"

namespace Vrumble {

DEFINE_TYPE(SegmentsLayout, BASES(UiPart) FIELDS(_horizontal) CALLS(UpdateLayout))

void SegmentsLayout::UpdateLayout() {
    if (!_horizontal) _horizontal = Get<RowLayout>();
    const RectTransform& row = _horizontal->GetRectTransform();
    const std::vector<Transform*>& children = row.Children();
    const RectTransform* first = children.empty() ? nullptr : RectTransform::From(children.front());
    if (!first) return;
    const float count = static_cast<float>(children.size());
    _horizontal->SetSpacing(count > 1 ? (row.Width() - first->Width() * count) / (count - 1) : 0);
}

}  // namespace Vrumble
