#pragma once

#include "core/localization/LocalizableString.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Writes the game's version into the text of its object.
class VersionView final : public Component {
    DECLARE_TYPE(VersionView)
protected:
    void OnStart() override;

private:
    LocalizableString lText{"version"};
};

}  // namespace Vrumble
