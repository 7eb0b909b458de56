#pragma once

#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/graphics/PictureQuality.h"

namespace Engine {

/// Steps from plain and fast to rich, which designers set in `Settings/QualityLevels`.
class QualityLevels final : public Asset {
    DECLARE_TYPE(QualityLevels)
public:
    /// The quality level; 0 is the plainest. It starts at the designers' choice.
    static int Current();
    /// Clamps to the levels that exist. The render scale stays what it is.
    static void SetCurrent(int level);
    static int Count();

private:
    static const QualityLevels& Get();

    std::vector<PictureQuality> levels{PictureQuality()};
    int first = 0;
};

}  // namespace Engine
