#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Graphic;
}  // namespace Engine

namespace Vrumble {

class PlayableArcadeCarAsset;
class Progressbar;
class TextGUI;

/// A car's name beside its rarity.
class CarNamePlate final : public Component {
    DECLARE_TYPE(CarNamePlate)
public:
    void Show(const PlayableArcadeCarAsset& car) const;

private:
    Handle<TextGUI> modelName;
    // A part that is missing is left out.
    Handle<TextGUI> rarityName;      ///< in the rarity's colour
    Handle<Graphic> rarityBand;      ///< has the rarity's colour
    Handle<Progressbar> rarityBars;  ///< 1 for the lowest rarity
};

}  // namespace Vrumble
