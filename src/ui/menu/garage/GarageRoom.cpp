#include "ui/menu/garage/GarageRoom.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/graphics/Camera.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Renderer.h"
#include "engine/math/Numbers.h"
#include "engine/platform/Display.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "vehicles/catalogue/rarity/Rarity.h"

namespace Vrumble {

DEFINE_TYPE(GarageRoom, BASES(Component) FIELDS(camera, fieldOfView, wall, wallColors, fadeTime))

void GarageRoom::ShowRarity(const Rarity* rarity) {
    if (!rarity || !wall || wallColors.empty()) return;
    const Color color = wallColors[std::clamp(rarity->RarityId(), 0, int(wallColors.size()) - 1)];
    if (target == color) return;
    start = target ? wall->GetMaterial()->GetColor() : color;
    target = color;
    faded = 0;
    FadeWall();
}

void GarageRoom::OnLateFrame() {
    FitCamera();
    if (faded < 1) FadeWall();
}

void GarageRoom::FadeWall() {
    faded = Clamp01(faded + Time::Delta() / fadeTime);
    wall->GetMaterial()->SetColor(Lerp(start, *target, faded));
}

void GarageRoom::FitCamera() const {
    constexpr float HalfAnglePerDegree = std::numbers::pi_v<float> / 360;
    const float designed = Canvas::SmallestScreen.x / Canvas::SmallestScreen.y;
    const float taller = std::max(1.f, designed * float(Display::Height()) / float(Display::Width()));
    camera->SetFieldOfView(std::atan(std::tan(fieldOfView * HalfAnglePerDegree) * taller) / HalfAnglePerDegree);
}

}  // namespace Vrumble
