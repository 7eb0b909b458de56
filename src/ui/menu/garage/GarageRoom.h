#pragma once

#include <optional>
#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Color.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Renderer;
}  // namespace Engine

namespace Vrumble {

class Rarity;

/// The room behind the menu. Its wall takes the colour of a rarity.
class GarageRoom final : public Component {
    DECLARE_TYPE(GarageRoom)
public:
    /// The wall fades to that rarity's colour; the first one is there at once.
    void ShowRarity(const Rarity* rarity);

protected:
    void OnLateFrame() override;

private:
    void FadeWall();

    Handle<Renderer> wall;
    std::vector<Color> wallColors;  ///< by rarity, the lowest first
    float fadeTime = 0.3f;          ///< seconds

    std::optional<Color> target;
    Color start;
    float faded = 1;  ///< part of the way from `start` to `target`
};

}  // namespace Vrumble
