#pragma once

#include <vector>

#include "engine/ui/layout/Padding.h"
#include "ui/framework/lists/BaseUIItem.h"

namespace Vrumble {

/// A row of items that closes up when one of them changes its size or goes, and is as long as they need. The items keep
/// their own sizes.
class LightHorizontalLayoutGroup final : public UiPart {
    DECLARE_TYPE(LightHorizontalLayoutGroup)
public:
    /// Looks on the next frame which items there are.
    void Refresh();

protected:
    void OnCreate() override;

private:
    void CollectItems();
    void FollowItems();
    void Arrange();

    Padding padding;              ///< only the left one counts
    float spacing = 0;            ///< behind each item, the last one too
    bool useInversOrder = false;  ///< begins with the last item
    /// The active items below it, unless the designer lists one for each child.
    std::vector<Handle<BaseUIItem>> items;

    DisposableSet subscriptions;
};

}  // namespace Vrumble
