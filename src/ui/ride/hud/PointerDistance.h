#pragma once

#include "core/localization/LocalizableString.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class Pointer;

/// Writes on a pointer's label how far its target is from the player's car.
class PointerDistance final : public Component {
    DECLARE_TYPE(PointerDistance)

protected:
    void OnLateFrame() override;

private:
    Handle<Pointer> pointer;
    LocalizableString pattern{"ride.metres"};

    int shownMetres = -1;
};

}  // namespace Vrumble
