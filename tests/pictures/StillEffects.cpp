#include "pictures/StillEffects.h"

#include <algorithm>
#include <cmath>
#include <string_view>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/graphics/Surface.h"
#include "engine/graphics/Swarm.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/scene/Scenes.h"

namespace Engine::Pictures {
namespace {

Random& Chance() {
    static Random random(7);
    return random;
}

float Any(float first, float last) {
    return Chance().Real(first, last);
}

Color Pick(std::initializer_list<std::string_view> colors) {
    return *Color::FromHtml(colors.begin()[Chance().Below(static_cast<int>(colors.size()))]);
}

/// Collects copies of one mesh and shows them.
class Cloud {
public:
    explicit Cloud(std::string_view mesh) : mesh(mesh) {}

    void Add(Vector3 position, Vector3 size, Color color, float glow, Quaternion turn = AnyTurn()) {
        const Matrix place{turn * Vector3::Right() * size.x, turn * Vector3::Up() * size.y,
                           turn * Vector3::Forward() * size.z, position};
        copies.emplace_back(place, color, glow);
    }
    void Add(Vector3 position, float size, Color color, float glow) { Add(position, {size, size, size}, color, glow); }

    void Show() {
        auto* swarm = SceneObject::Create("Cloud")->Add<Swarm>();
        swarm->SetMesh(Assets::Load<Mesh>(mesh));
        swarm->SetCopies(std::move(copies), Bounds({}, {80, 20, 80}));
    }

private:
    static Quaternion AnyTurn() {
        const float x = Any(0, 360), y = Any(0, 360);
        return Quaternion::Euler(x, y, 0);
    }

    std::string_view mesh;
    std::vector<Instance> copies;
};

/// Through the points, smoothly; `t` from 0 to 1.
Vector3 Along(const std::vector<Vector3>& points, float t) {
    const float place = t * static_cast<float>(points.size() - 1);
    const auto i = std::min(static_cast<std::size_t>(place), points.size() - 2);
    const float s = place - static_cast<float>(i);
    const Vector3 a = points[i ? i - 1 : 0], b = points[i], c = points[i + 1],
                  d = points[std::min(i + 2, points.size() - 1)];
    return 0.5f * (2 * b + (c - a) * s + (2 * a - 5 * b + 4 * c - d) * (s * s) + (3 * b - a - 3 * c + d) * (s * s * s));
}

/// The way that the hero's car has come, its middle on the ground.
const std::vector<Vector3> drift{{-1.5f, 0, -16},   {-3.2f, 0, -10},  {-4.4f, 0, -5.5f},
                                 {-3.6f, 0, -1.8f}, {-1.3f, 0, 0.1f}, {0.6f, 0, 0.5f}};

void AddSkidMarks() {
    std::vector<SurfaceVertex> corners;
    const auto ribbon = [&](const std::vector<Vector3>& way, float beside, float width, float strength, float from) {
        constexpr int Steps = 40;
        SurfaceVertex last[2];
        for (int i = 0; i <= Steps; ++i) {
            const float t = from + (1 - from) * static_cast<float>(i) / Steps;
            const Vector3 middle = Along(way, t),
                          forward = (Along(way, t + 0.01f) - Along(way, t - 0.01f)).Normalized();
            const Vector3 right = Cross(Vector3::Up(), forward);
            const float fade = std::min(1.f, static_cast<float>(i) / 8);
            SurfaceVertex now[2];
            for (int side = 0; side < 2; ++side) {
                now[side].position = middle + right * (beside + (side ? width : -width) / 2) + Vector3(0, 0.018f, 0);
                now[side].color = Pixel(Color(0.169f, 0.137f, 0.278f, strength * fade));
            }
            if (i > 0) corners.insert(corners.end(), {last[0], now[0], last[1], last[1], now[0], now[1]});
            last[0] = now[0];
            last[1] = now[1];
        }
    };
    for (const float side : {-0.85f, 0.85f}) {
        ribbon(drift, side, 0.38f, 0.7f, 0.05f);
        ribbon(drift, side + 0.75f, 0.3f, 0.4f, 0.3f);
    }
    const std::vector<Vector3> chase{{-40, 0, 2.2f}, {-25, 0, 2.6f}, {-16, 0, 1.7f}, {-9.5f, 0, 0.3f}};
    for (const float side : {-0.8f, 0.8f}) ribbon(chase, side, 0.34f, 0.3f, 0);
    auto* marks = SceneObject::Create("Skid marks")->Add<Surface>();
    marks->stage = Painter::Stage::Ground;
    marks->SetCorners(std::move(corners));
}

void AddDust() {
    Cloud dust("Shapes/Effects/Puff");
    for (int i = 0; i < 150; ++i) {
        const float age = static_cast<float>(i) / 150, t = 0.93f - 0.55f * age;
        const float size = age < 0.5f ? 0.75f + age * 1.1f : 1.3f * (1 - age) / 0.5f * Any(0.55f, 1.1f) + 0.16f;
        const Vector3 way = Along(drift, t + 0.01f) - Along(drift, t - 0.01f);
        const Vector3 out = Cross(way.Normalized(), Vector3::Up());
        const Vector3 spread = Chance().InUnitBall();
        dust.Add(Along(drift, t) + out * (0.6f + 0.9f * age) +
                     Scale(spread, {0.9f + age * 0.7f, 0.3f, 0.9f + age * 0.7f}) + Vector3(0, 0.35f + 0.6f * age, 0),
                 size, Pick({"#FFF1DA", "#FBE8CD", "#FFEFD6"}), 0.72f);
    }
    dust.Show();
}

void AddBurningWreck(Vector3 at) {
    Cloud smoke("Shapes/Effects/Puff"), fire("Shapes/Effects/Puff");
    for (int i = 0; i < 46; ++i) {
        const float age = static_cast<float>(i) / 46;
        const float size = age < 0.7f ? 0.8f + 1.2f * age : 1.7f * (1.25f - age) / 0.55f;
        const std::string_view colors[] = {"#3A304F", "#4B4064", "#66597F", "#8A7CA3", "#B1A4C4"};
        const Vector3 bend(1.2f * age * age + 0.6f * age, 0.9f + 5.6f * age, 3.2f * age * age);
        smoke.Add(at + bend + Chance().InUnitBall() * (0.35f + 0.5f * age), size * Any(0.8f, 1.1f),
                  *Color::FromHtml(colors[std::min(static_cast<int>(age * 4.4f + Any(0, 0.7f)), 4)]), 0.25f);
    }
    for (int i = 0; i < 26; ++i) {
        const float age = static_cast<float>(i) / 26;
        const std::string_view colors[] = {"#F2451E", "#FF8A1E", "#FFC629", "#FFF1A8"};
        fire.Add(at + Vector3(-0.75f, 0.55f + 1.1f * age, -0.3f) +
                     Scale(Chance().InUnitBall(), {0.6f, 0.2f, 0.6f}) * (1.1f - 0.5f * age),
                 0.5f - 0.3f * age, *Color::FromHtml(colors[Chance().Below(4)]), 1);
    }
    smoke.Show();
    fire.Show();
}

void AddExhaustFlames(Vector3 car, float yaw) {
    Cloud flames("Shapes/Effects/Puff");
    const Quaternion turn = Quaternion::Euler(0, yaw, 0);
    for (const float side : {-0.62f, 0.62f}) {
        const Vector3 pipe = car + turn * Vector3(side, 2.15f, -1.7f);
        flames.Add(pipe + Vector3(0, 0.05f, 0), 0.42f, *Color::FromHtml("#FFF1A8"), 1);
        flames.Add(pipe + Vector3(-0.1f, 0.4f, 0), 0.34f, *Color::FromHtml("#FFC629"), 1);
        flames.Add(pipe + Vector3(-0.2f, 0.75f, 0), 0.22f, *Color::FromHtml("#FF8A1E"), 1);
    }
    flames.Show();
}

void AddSparks(Vector3 at) {
    Cloud sparks("Shapes/Effects/Puff");
    for (int i = 0; i < 34; ++i) {
        const float angle = Any(-70, 80);
        const Quaternion turn = Quaternion::Euler(Any(-15, 5), 100 + angle, 0);
        sparks.Add(at + turn * Vector3(0, 0, Any(0.3f, 2.4f)), {0.09f, 0.09f, Any(0.2f, 0.55f)},
                   Pick({"#FFF1A8", "#FFC629", "#FF8A1E", "#F2451E"}), 1, turn);
    }
    sparks.Show();
}

void AddFountain(Vector3 at) {
    Cloud water("Shapes/Effects/Puff");
    for (int i = 0; i < 70; ++i) {
        const float age = static_cast<float>(i) / 70;
        const Vector3 out = Scale(Chance().InUnitBall(), {1, 0, 1}) * (0.15f + 1.3f * age * age);
        water.Add(at + out + Vector3(0, age < 0.7f ? age * 3.9f : 2.9f - (age - 0.7f) * 3, 0), 0.2f + 0.35f * age,
                  Pick({"#FFFFFF", "#DDF6FC", "#9DE4F2", "#C9F0F8"}), 0.6f);
    }
    water.Show();
}

void AddDebris(Vector3 at, float spread, int count, std::initializer_list<std::string_view> colors) {
    Cloud chips("Shapes/Effects/Chip");
    for (int i = 0; i < count; ++i) {
        const Vector3 place = Scale(Chance().InUnitBall(), {spread, 0, spread});
        chips.Add(at + place + Vector3(0, Any(0.1f, 0.9f), 0), Any(0.2f, 0.45f), Pick(colors), 0);
    }
    chips.Show();
}

Vector3 PlaceOf(std::string_view name) {
    for (const Renderer* renderer : Scenes::FindAll<Renderer>())
        if (renderer->Name() == name) return renderer->GetTransform().Position();
    throw ArgumentError("the scene has no " + std::string(name));
}

}  // namespace

void AddChase() {
    const Vector3 hero = PlaceOf("Juggernaut");
    AddSkidMarks();
    AddDust();
    AddExhaustFlames(hero, 106);
    AddSparks(hero + Vector3(2.3f, 0.5f, -1));
    AddBurningWreck(PlaceOf("Wreck"));
    AddFountain(PlaceOf("Broken hydrant"));
    const Vector3 billboard = PlaceOf("Billboard");
    AddDebris(billboard + Vector3(0, 0, -3), 2.6f, 26, {"#FFF3DC", "#FF8FB1", "#FFC629", "#1FA398", "#FFF3DC"});
    AddDebris(hero + Vector3(4.5f, 0, -0.5f), 2, 12, {"#FF6A13", "#FFF3DC", "#1FA398"});
}

}  // namespace Engine::Pictures
