/*
 * Looks up an avatar's picture and colour in the shared settings by the same index, but a bad
 * index throws for the picture and gives a default Color for the colour.
 */
#include "app/profile/AvatarsList.h"

#include "engine/base/Error.h"

namespace Vrumble {

DEFINE_TYPE(AvatarsList, BASES(ScriptableSettings<AvatarsList>) FIELDS(avatars, colors))

const AssetReference& AvatarsList::GetAvatarReference(int index) {
    const auto& avatars = Current().avatars;
    if (index < 0 || index >= static_cast<int>(avatars.size()))
        throw OutOfRangeError("index", "there is no avatar " + std::to_string(index));
    return avatars[index];
}

Color AvatarsList::GetAvatarColor(int index) {
    const auto& colors = Current().colors;
    // The list of colours may be shorter: with five avatars and three colours, index 4 gets the
    // default.
    return index >= 0 && index < int(colors.size()) ? colors[index] : Color();
}

}  // namespace Vrumble
