#include "ui/framework/lists/LightHorizontalLayoutGroup.h"

#include <algorithm>

#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(LightHorizontalLayoutGroup, BASES(UiPart) FIELDS(padding, spacing, useInversOrder, items))

void LightHorizontalLayoutGroup::OnCreate() {
    if (items.empty() || items.size() != GetTransform().Children().size()) CollectItems();
    FollowItems();
}

void LightHorizontalLayoutGroup::Refresh() {
    Own(Streams::NextFrame().Subscribe([this](Unit) {
        CollectItems();
        FollowItems();
    }));
}

void LightHorizontalLayoutGroup::CollectItems() {
    items.clear();
    for (BaseUIItem* item : Owner().GetAllInChildren<BaseUIItem>()) items.push_back(item);
}

void LightHorizontalLayoutGroup::FollowItems() {
    subscriptions.Clear();
    for (const Handle<BaseUIItem> item : items) {
        if (!item) continue;
        subscriptions.Add(item->SizeChanged().Subscribe([this] { Arrange(); }));
        subscriptions.Add(item->DestroyScheduled().Subscribe([this, item] {
            std::erase_if(items, [&](const Handle<BaseUIItem>& other) { return other.Id() == item.Id(); });
            Arrange();
        }));
    }
    Arrange();
}

void LightHorizontalLayoutGroup::Arrange() {
    std::vector<RectTransform*> places;
    for (const Handle<BaseUIItem>& item : items)
        if (item) places.push_back(&item->GetRectTransform());
    if (places.empty()) return;
    if (useInversOrder) std::ranges::reverse(places);

    float x = padding.left;
    for (RectTransform* place : places) {
        place->SetAnchoredPosition({x, 0});
        x += spacing + place->Width();
    }
    GetRectTransform().SetWidth(x);
}

}  // namespace Vrumble
