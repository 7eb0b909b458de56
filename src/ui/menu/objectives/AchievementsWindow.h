#pragma once

#include "ui/framework/views/View.h"

namespace Vrumble {

/// A tab without any behaviour: it shows what its template has.
class AchievementsWindow final : public View<> {
    DECLARE_TYPE(AchievementsWindow)
};

}  // namespace Vrumble
