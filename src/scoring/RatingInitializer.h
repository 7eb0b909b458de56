#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Sits below the start-up object and lives as long as the program, as the ratings that it makes will.
class RatingInitializer final : public Component {
public:
    DECLARE_TYPE(RatingInitializer)

    /// The first one that was created, for as long as it lives; later loading scenes bring short-lived copies.
    static RatingInitializer* Instance();

    /// Makes them ready for the next ride. There are none yet.
    void InitRating() {}

protected:
    void OnCreate() override;
};

}  // namespace Vrumble
