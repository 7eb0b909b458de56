/*
 * Makes pairs of model and skin name from text or from a vehicle, and looks such a pair up in the
 * garage.
 */
#include "vehicles/catalogue/skins/SkinInfo.h"

#include "economy/garage/Garage.h"
#include "engine/base/Text.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

SkinInfo SkinInfo::Parse(std::string_view text) {
    // Empty parts are kept, so "Mamba." still has two parts and gives an empty skin name.
    const auto parts = Split(text, ".", EmptyParts::Keep);
    if (parts.size() < 2) return {};
    return {std::string(parts[0]), std::string(parts[1])};
}

SkinInfo SkinInfoExtensions::GetSkinInfo(const VehicleController* vehicle) {
    if (!vehicle || !vehicle->GetBody() || !vehicle->View()) return {};
    return {vehicle->ModelName(), vehicle->View()->SkinName()};
}

bool SkinInfoExtensions::IsObtainedByPlayer(const ISkinInfo& skin) {
    Garage::CarInfo* info = nullptr;
    // `info` starts as null and is read only after IsCarOpened has returned true, so the operands
    // can't change places.
    return Garage::IsCarOpened(skin.ModelName(), info) && info->skinInfo.IsOwned(skin.SkinName());
}

}  // namespace Vrumble
