#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "ui/menu/objectives/DailyRewardView.h"

namespace Vrumble {

class DailyRewardView;

/// The block of a week's ordinary days.
class DailyRewardViewCollection final : public Component {
    DECLARE_TYPE(DailyRewardViewCollection)
public:
    int MaxCount() const { return maxCount; }
    /// For the days from `start` on, as many as it has room for. A block without any days destroys itself.
    std::vector<DailyRewardView*> CreateViews(const std::vector<DailyRewardData>& datas, std::size_t start);

private:
    Handle<DailyRewardView> dayViewTemplate;
    int maxCount = 6;
};

}  // namespace Vrumble
