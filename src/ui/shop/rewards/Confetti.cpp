/*
 * Keeps a pool of paper scraps, filled by the first burst, and moves them by hand each frame.
 * Burst() gathers them in the middle and gives each a random speed, turn and spin. OnFrame() then
 * bends every speed towards a slow, swaying fall and lifts what drops out at the bottom back to
 * the top, so the shower doesn't end by itself.
 */
#include "ui/shop/rewards/Confetti.h"

#include <cmath>

#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectTransform.h"

namespace Vrumble {

DEFINE_TYPE(Confetti, BASES(UiPart) FIELDS(scrapTemplate, colors, count, burstSpeed, fallSpeed))

void Confetti::Burst() {
    // Later bursts find the pool full and reuse it. An empty colour list skips the loop, which
    // also keeps the modulo from dividing by zero.
    while (int(scraps.size()) < count && !colors.empty()) {
        Graphic& copy = *Instantiate(*scrapTemplate, &GetTransform());
        copy.SetColor(colors[scraps.size() % colors.size()]);
        copy.GetRectTransform().SetSize({random.Real(14, 26), random.Real(9, 16)});
        copy.Owner().SetActive(true);
        scraps.emplace_back().rect = &copy.GetRectTransform();
    }
    for (Scrap& scrap : scraps) {
        scrap.rect->SetAnchoredPosition({});
        scrap.velocity = Vector2{random.Real(-1, 1), random.Real(-0.4f, 0.8f)} * burstSpeed;
        scrap.angle = random.Real(0, 360);
        scrap.spin = random.Real(-240, 240);
    }
}

void Confetti::OnFrame() {
    const Canvas* canvas = Canvas::Of(GetTransform());
    if (!canvas || !canvas->IsShown()) return;
    constexpr float Drag = 3;  // the share of the difference in speed that a second takes away
    constexpr float Margin = 20;
    const float seconds = Time::Delta();
    const float edge = GetRectTransform().Height() / 2 + Margin;
    for (Scrap& scrap : scraps) {
        scrap.angle += scrap.spin * seconds;
        const Vector2 drift(std::sin(scrap.angle / 57.3f) * fallSpeed / 3, -fallSpeed - scrap.spin / 6);
        // The clamp stops a long frame from overshooting the drift: 0.02 s closes 6% of the gap, a
        // third of a second or more closes it whole.
        scrap.velocity = scrap.velocity + (drift - scrap.velocity) * Clamp01(Drag * seconds);
        Vector2 place = scrap.rect->AnchoredPosition() + scrap.velocity * seconds;
        if (place.y < -edge) place.y = edge;
        scrap.rect->SetAnchoredPosition(place);
        scrap.rect->SetLocalRotation(Quaternion::Euler(0, 0, scrap.angle));
    }
}

}  // namespace Vrumble
