/*
 * Scrolls a list to a row once the layout has settled, by working out the row's offset from its
 * share of the content's height.
 */
#include "ui/menu/rating/TableFocus.h"

#include <algorithm>

#include "core/base/WhileAlive.h"
#include "engine/events/Streams.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

Disposable TableFocus::CenterRow(ScrollView& list, std::size_t index, std::size_t count) {
    if (count == 0) return {};
    return Streams::AfterFrames(2).Subscribe(WhileAlive(list, [index, count](ScrollView& scrolled) {
        RectTransform& rows = *scrolled.Content();
        const float viewHeight = scrolled.Window().Height();
        // Row 50 of 100 in 5000 units, seen through 600, gives 2500 - 300 = 2200. Row 0 gives
        // -300, which is clamped to 0.
        const float offset = rows.Height() * float(index) / float(count) - viewHeight / 2;
        scrolled.StopMoving();
        rows.SetAnchoredPosition({0, std::clamp(offset, 0.0f, std::max(rows.Height() - viewHeight, 0.0f))});
    }));
}

}  // namespace Vrumble
