#pragma once

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/ui/controls/ScrollView.h"

namespace Engine {
class ScrollView;
}

namespace Vrumble::TableFocus {

/// Scrolls a list of `count` equal rows so that the row at `index` is about in the middle. That takes two frames, in
/// which new rows get their places. Nothing happens without rows.
[[nodiscard]] Disposable CenterRow(ScrollView& list, std::size_t index, std::size_t count);

}  // namespace Vrumble::TableFocus
