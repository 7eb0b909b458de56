/*
 * Copies one of the designers' quality levels into the painter's settings. The chosen number stays
 * empty until the first SetCurrent; until then Current reports the asset's `first`.
 */
#include "engine/graphics/QualityLevels.h"

#include <algorithm>
#include <optional>

#include "engine/assets/Assets.h"
#include "engine/base/FirstUse.h"
#include "engine/graphics/Painter.h"
#include "engine/graphics/gpu/Gpu.h"

namespace Engine {

DEFINE_TYPE(QualityLevels, BASES(Asset) FIELDS(levels, first))

namespace {

std::optional<int> current;

}  // namespace

const QualityLevels& QualityLevels::Get() {
    static FirstUse<const QualityLevels> standard;
    const auto* written = Assets::Load<QualityLevels>("Settings/QualityLevels");
    return written && !written->levels.empty() ? *written : *standard;
}

int QualityLevels::Count() {
    return static_cast<int>(Get().levels.size());
}

int QualityLevels::Current() {
    return current.value_or(Get().first);
}

void QualityLevels::SetCurrent(int level) {
    // Get falls back to a default with one level when the asset has none, so the upper bound is
    // never negative. With 3 levels, 5 becomes 2 and -1 becomes 0.
    current = std::clamp(level, 0, Count() - 1);
    PictureQuality& quality = Painter::Quality();
    const float renderScale = quality.renderScale;
    quality = Get().levels[static_cast<std::size_t>(*current)];
    quality.renderScale = renderScale;
    if (HasGpu() && DrawsInSoftware()) quality.samples = quality.softwareSamples;
}

}  // namespace Engine
