#pragma once

#include <vector>

#include "ui/framework/showables/ShowableDescription.h"

namespace Vrumble {

/// How menus present a game mode.
class GameModeInfo {
    DECLARE_RECORD(GameModeInfo)

public:
    std::string Name() const { return name; }
    std::string Description() const { return description; }
    /// What the player has to do first.
    std::string LockDescription() const { return lockDescription; }
    Sprite* Icon() const { return icon; }
    Sprite* Background() const { return background; }
    const std::vector<ShowableDescription>& Specs() const { return specs; }

    /// Compares the texts; pictures don't count. Null equals null.
    static bool Equals(const GameModeInfo* x, const GameModeInfo* y);

private:
    LocalizableString name;
    LocalizableString description;
    LocalizableString lockDescription;
    Handle<Sprite> icon;
    Handle<Sprite> background;
    std::vector<ShowableDescription> specs;
};

}  // namespace Vrumble
