#include "ui/framework/lists/AdaptiveGrid.h"

#include <algorithm>

#include "engine/events/Streams.h"

namespace Vrumble {

DEFINE_TYPE(AdaptiveGrid, BASES(UiPart) FIELDS(_container, _columns))

void AdaptiveGrid::OnStart() {
    // The container has its size by then.
    Own(Streams::NextFrame().Subscribe([this](Unit) { UpdateLayout(); }));
}

void AdaptiveGrid::UpdateLayout() {
    const RectTransform& container = _container ? *_container : GetRectTransform();
    const std::vector<Transform*>& children = container.Children();
    if (children.empty()) return;
    const int count = static_cast<int>(children.size());
    const int columns = std::clamp(_columns, 1, count);
    const int rows = (count + columns - 1) / columns;
    const Vector2 step{container.Width() / float(columns + 1), container.Height() / float(rows + 1)};
    for (int i = 0; i < count; ++i) {
        RectTransform* child = RectTransform::From(children[i]);
        if (!child) continue;
        child->SetAnchors({0, 1}, {0, 1});
        child->SetPivot({0.5f, 0.5f});
        child->SetAnchoredPosition({step.x * float(i % columns + 1), -step.y * float(i / columns + 1)});
    }
}

}  // namespace Vrumble
