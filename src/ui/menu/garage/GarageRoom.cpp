/*
 * Fades the material colour of a wall towards the one picked for a rarity. ShowRarity sets both
 * ends of the fade and takes the first step itself; OnLateFrame takes the others until `faded`
 * reaches 1.
 */
#include "ui/menu/garage/GarageRoom.h"

#include <algorithm>

#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"
#include "engine/math/Numbers.h"
#include "engine/time/Time.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble {

DEFINE_TYPE(GarageRoom, BASES(Component) FIELDS(wall, wallColors, fadeTime))

void GarageRoom::ShowRarity(const Rarity* rarity) {
    if (!rarity || !wall || wallColors.empty()) return;
    // An id outside the list takes the nearest end: with 4 colours, id 6 gives wallColors[3].
    const Color color = wallColors[std::clamp(rarity->RarityId(), 0, int(wallColors.size()) - 1)];
    if (target == color) return;
    // Starting from the colour the wall has now keeps an interrupted fade from jumping.
    start = target ? wall->GetMaterial()->GetColor() : color;
    target = color;
    faded = 0;
    FadeWall();
}

void GarageRoom::OnLateFrame() {
    if (faded < 1) FadeWall();
}

void GarageRoom::FadeWall() {
    faded = Clamp01(faded + Time::Delta() / fadeTime);
    wall->GetMaterial()->SetColor(Lerp(start, *target, faded));
}

}  // namespace Vrumble
