#pragma once

#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "engine/assets/AssetReference.h"
#include "engine/math/Color.h"

namespace Vrumble {

/// The pictures that players can choose for themselves.
class AvatarsList : public ScriptableSettings<AvatarsList> {
    DECLARE_TYPE(AvatarsList)

public:
    /// Raises OutOfRangeError for an index that the list doesn't have.
    static const AssetReference& GetAvatarReference(int index);
    static bool Has(int index) { return index >= 0 && index < int(Current().avatars.size()); }
    /// The colour behind the avatar.
    static Color GetAvatarColor(int index);

    std::vector<AssetReference> avatars;
    std::vector<Color> colors;  ///< in the same order
};

}  // namespace Vrumble
