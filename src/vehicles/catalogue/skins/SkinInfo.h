#pragma once

#include <string_view>
#include <utility>

#include "vehicles/ISkinInfo.h"

namespace Vrumble {

class VehicleController;

/// One skin of one car, written "Mamba.default".
class SkinInfo final : public ISkinInfo {
public:
    SkinInfo() = default;
    SkinInfo(std::string modelName, std::string skinName)
        : modelName(std::move(modelName)), skinName(std::move(skinName)) {}
    static SkinInfo Create(std::string modelName, std::string skinName) {
        return {std::move(modelName), std::move(skinName)};
    }
    /// Empty for a text without a dot. What follows a second dot counts for nothing.
    static SkinInfo Parse(std::string_view text);

    std::string ModelName() const override { return modelName; }
    std::string SkinName() const override { return skinName; }
    std::string ToString() const { return modelName + "." + skinName; }

private:
    std::string modelName;
    std::string skinName;
};

namespace SkinInfoExtensions {
/// What the vehicle wears; empty for one that is gone.
SkinInfo GetSkinInfo(const VehicleController* vehicle);
/// The player has that skin and its car.
bool IsObtainedByPlayer(const ISkinInfo& skin);
}  // namespace SkinInfoExtensions

}  // namespace Vrumble
