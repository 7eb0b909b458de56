#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Sits below the start-up object and lives as long as the program, as the ratings that it makes will.
class RatingInitializer final : public Component {
public:
    DECLARE_TYPE(RatingInitializer)

    /// Makes them ready for the next ride. There are none yet.
    void InitRating() {}
};

}  // namespace Vrumble
