#pragma once

#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "engine/assets/AssetReference.h"

namespace Vrumble {

/// The pictures that players can choose for themselves.
class AvatarsList : public ScriptableSettings<AvatarsList> {
    DECLARE_TYPE(AvatarsList)

public:
    /// Raises OutOfRangeError for an index that the list doesn't have.
    static const AssetReference& GetAvatarReference(int index);

    std::vector<AssetReference> avatars;
};

}  // namespace Vrumble
