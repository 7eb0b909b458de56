/*
 * Fills one block with day views made from a slice of the calendar's list, or removes the block
 * when that slice is empty.
 */
#include "ui/menu/objectives/DailyRewardViewCollection.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "ui/framework/views/ViewsCreator.h"

namespace Vrumble {

DEFINE_TYPE(DailyRewardViewCollection, BASES(Component) FIELDS(dayViewTemplate, maxCount))

std::vector<DailyRewardView*> DailyRewardViewCollection::CreateViews(const std::vector<DailyRewardData>& datas,
                                                                     std::size_t start) {
    // Signed arithmetic keeps a start beyond the end negative instead of wrapping. With 30 days,
    // start 28 and room for 6, the count is 2.
    const int count = std::min(int(datas.size()) - int(start), maxCount);
    if (count <= 0) {
        Destroy(&Owner());
        return {};
    }
    const auto first = datas.begin() + int(start);
    return ViewsCreator::CreateViews(*dayViewTemplate, GetTransform(), std::vector(first, first + count));
}

}  // namespace Vrumble
