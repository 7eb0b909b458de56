/*
 * Draws rain or snow as thin bands in front of the main camera. OnLateFrame takes the view and
 * adds up in `moved` how far the drops have come across the picture; Draw places them from that.
 */
#include "engine/graphics/effects/Precipitation.h"

#include <cmath>

#include "engine/graphics/Camera.h"
#include "engine/math/Random.h"
#include "engine/time/Time.h"

namespace Engine {

DEFINE_TYPE(Precipitation,
            BASES(Surface) FIELDS(amount, count, width, length, fall, sway, depth, color) CALLS(SetAmount))

namespace {

/// Part of the picture's size around it in which drops may begin, so that none appears inside.
constexpr float Margin = 0.1f;

// Keeps the fraction and stretches it over the picture and its margins, -0.1 to 1.1: 1.25 becomes
// 0.25 * 1.2 - 0.1 = 0.2.
float Wrap(float value) {
    return (value - std::floor(value)) * (1 + 2 * Margin) - Margin;
}

}  // namespace

Precipitation::Precipitation() {
    SetCastsShadow(false);
}

void Precipitation::OnLateFrame() {
    const Camera* camera = amount > 0 ? Camera::Main() : nullptr;
    // Redraws once more after it has ended, so that the last drops go away.
    if (falls || camera) Redraw();
    falls = camera != nullptr;
    if (!camera) return;
    const Vector3 lastPlace = view.position;
    view = camera->GetView();
    focus = camera->Focus() > 0 ? camera->Focus() : 2 * depth;
    const float height = 2 * view.halfHeight * (view.isOrthographic ? 1 : focus);

    // The camera's own way counts, too: whoever drives against the rain sees it come faster.
    const Vector3 way = fall * Time::Delta() - (view.position - lastPlace);
    moved = {moved.x + Dot(way, view.right) / (height * view.aspect), moved.y + Dot(way, view.up) / height};
    // Whole pictures make no difference to Wrap, and small numbers stay exact.
    moved = {moved.x - std::floor(moved.x), moved.y - std::floor(moved.y)};
}

void Precipitation::Draw(std::vector<SurfaceVertex>& corners) const {
    if (!falls) return;
    const Vector3 direction = fall.Normalized();
    const Vector3 side = Cross(view.forward, direction).Normalized() * (width / 2);
    const Pixel pixel(color);
    const auto time = static_cast<float>(std::fmod(Time::Now(), 1000));
    // The fixed seed gives each drop the same place in every frame, so only `moved`, sway and the
    // view shift it.
    Random places(1);
    const int seen = static_cast<int>(static_cast<float>(count) * amount);
    corners.reserve(static_cast<std::size_t>(seen) * 6);
    for (int i = 0; i < seen; ++i) {
        const Vector3 place{places.Real(0, 1), places.Real(0, 1), places.Real(0, 1)};
        Vector3 start = view.ToWorld({Wrap(place.x + moved.x), Wrap(place.y + moved.y), focus - place.z * depth});
        if (sway > 0) start += view.right * (sway * std::sin(time * 2 + place.z * 40));
        const Vector3 end = start + direction * length;
        const SurfaceVertex a{start - side, {}, pixel}, b{start + side, {}, pixel}, c{end + side, {}, pixel},
            d{end - side, {}, pixel};
        corners.insert(corners.end(), {a, b, c, a, c, d});
    }
}

}  // namespace Engine
