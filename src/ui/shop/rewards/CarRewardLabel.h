#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Graphic;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class IShowable;
class Progressbar;
class Rarity;
class TextGUI;

/// A won car's picture, name and rarity.
class CarRewardLabel final : public Component {
    DECLARE_TYPE(CarRewardLabel)
public:
    void Show(const IShowable& car, const Rarity& rarity);

private:
    Handle<SpriteImage> icon;
    Handle<TextGUI> carName;
    Handle<TextGUI> carRarity;
    Handle<Progressbar> rarityBars;  ///< one lit for the lowest rarity
    Handle<Graphic> rarityBand;
};

}  // namespace Vrumble
