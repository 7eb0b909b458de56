/*
 * Splits a skin's text form into its names, and asks the garage whether the player owns it.
 */
#include "vehicles/skins/SkinInfo.h"

#include "economy/garage/Garage.h"
#include "engine/base/Text.h"

namespace Vrumble {

SkinInfo SkinInfo::Parse(std::string_view text) {
    const auto parts = Split(text, ".", EmptyParts::Keep);
    // "van.red" gives "van" and "red", further parts are ignored, and text without a dot gives an
    // empty info.
    if (parts.size() < 2) return {};
    return {std::string(parts[0]), std::string(parts[1])};
}

bool SkinInfoExtensions::IsObtainedByPlayer(const ISkinInfo& skin) {
    Garage::CarInfo* info = nullptr;
    return Garage::IsCarOpened(skin.ModelName(), info) && info->skinInfo.IsOwned(skin.SkinName());
}

}  // namespace Vrumble
