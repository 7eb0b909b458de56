#include "engine/graphics/effects/Trail.h"

#include <algorithm>

#include "engine/graphics/effects/Ribbon.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Engine {

DEFINE_TYPE(Trail, BASES(Surface) FIELDS(isEmitting, lifetime, thinning, width, step, startColor, endColor, facing)
                       CALLS(SetEmitting, Detach, Clear))

namespace {

/// Metres a second. Whatever is faster was put somewhere else and leaves no band on the way.
constexpr float FastestMove = 200;

}  // namespace

Trail::Trail() {
    SetCastsShadow(false);
}

void Trail::Detach() {
    GetTransform().SetParent(nullptr);
    isEmitting = false;
    endsWithBand = true;
}

void Trail::Clear() {
    points.clear();
    isFollowing = false;
    Redraw();
}

void Trail::OnDisable() {
    Clear();
    Surface::OnDisable();
}

void Trail::OnLateFrame() {
    const bool wasEmpty = points.empty();
    if (isEmitting) {
        Follow();
    } else if (isFollowing) {
        isFollowing = false;
        points.back().isLast = true;
    }
    while (!points.empty() && Time::Now() - points.front().madeAt > lifetime) {
        points.pop_front();
        if (points.empty()) isFollowing = false;
    }
    if (!points.empty() || !wasEmpty) Redraw();
    if (points.empty() && endsWithBand) Destroy(&Owner());
}

void Trail::Follow() {
    const Vector3 place = GetTransform().Position();
    if (isFollowing) {
        // What physics moves makes a whole step in a frame that is shorter.
        const float most = std::max(FastestMove * std::max(Time::Delta(), Time::PhysicsStep()), 2 * step);
        if (SquaredDistance(place, points.back().position) > most * most) {
            points.back().isLast = true;
            isFollowing = false;
        }
    }
    if (!isFollowing) points.push_back({place, Time::Now()});
    isFollowing = true;

    // The last point stays with the object until it is far enough from the one before. Alone it waits for a move.
    const Point here{place, Time::Now()};
    const bool isAlone = points.size() == 1 || points[points.size() - 2].isLast;
    if (isAlone && place != points.back().position) {
        points.back().madeAt = here.madeAt;
        points.push_back(here);
        return;
    }
    points.back() = here;
    if (!isAlone && SquaredDistance(place, points[points.size() - 2].position) >= step * step) points.push_back(here);
}

void Trail::Draw(std::vector<SurfaceVertex>& corners) const {
    std::vector<RibbonPoint> band;
    const Vector3 towards = facing == TrailFacing::Viewer ? TowardsViewer() : Vector3::Up();
    for (const Point& point : points) {
        const float age = static_cast<float>(Time::Now() - point.madeAt);
        const float thickness = thinning > 0 ? std::clamp((lifetime - age) / thinning, 0.f, 1.f) : 1;
        band.push_back({point.position, width * thickness, Lerp(startColor, endColor, age / lifetime)});
        if (!point.isLast && &point != &points.back()) continue;
        AddRibbon(band, towards, corners);
        band.clear();
    }
}

}  // namespace Engine
