/*
 * Emits small solids, moves them and hands them over as instances. In each frame that has
 * something alive, OnLateFrame measures the object's speed if it is needed, flies the particles
 * there are, emits new ones and redraws. Play, PlayOn and outside callers all add particles
 * through Emit, which keeps to `most`. Age runs from 0 to 1, and Fly removes what has reached 1.
 */
#include "engine/graphics/effects/Particles.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Engine {

DEFINE_TYPE(Particles,
            BASES(Swarm) FIELDS(playsAtOnce, rate, perMetre, burst, duration, most, endsWithLast, area, direction,
                                spread, speed, carried, gravity, drag, wind, floor, lifetime, sizes, variety,
                                proportions, colors, colorsBy, glow, turn, pointsAhead) CALLS(Emit, Play, Stop, Clear))

namespace {

/// The value at a part of the way through evenly spaced ones.
template <class T>
T Along(const std::vector<T>& values, float part) {
    // For {0, 2, 1} and a part of 0.75, the place is 1.5: halfway from 2 to 1, so 1.5. From 1 on,
    // both neighbours are the last value.
    if (values.empty()) return {};
    const float place = part * static_cast<float>(values.size() - 1);
    const auto index = std::min(static_cast<std::size_t>(place), values.size() - 1);
    const T& next = values[std::min(index + 1, values.size() - 1)];
    const float rest = place - static_cast<float>(index);
    if constexpr (std::is_same_v<T, float>) {
        return values[index] + (next - values[index]) * rest;
    } else {
        return Lerp(values[index], next, rest);
    }
}

Matrix PlaceOf(Vector3 position, Quaternion rotation, Vector3 size) {
    return {rotation * Vector3(size.x, 0, 0), rotation * Vector3(0, size.y, 0), rotation * Vector3(0, 0, size.z),
            position};
}

}  // namespace

Particles::Particles() {
    SetCastsShadow(false);
}

void Particles::OnEnable() {
    Swarm::OnEnable();
    // Has to come before Play, whose burst takes the velocity along. Moves made while disabled
    // don't count as speed.
    velocity = {};
    lastPosition = GetTransform().Position();
    if (playsAtOnce) Play();
}

void Particles::OnDisable() {
    isPlaying = false;
    Clear();
    Swarm::OnDisable();
}

void Particles::Play() {
    isPlaying = true;
    played = owed = 0;
    Emit(burst);
}

void Particles::Stop() {
    isPlaying = false;
}

void Particles::Clear() {
    particles.clear();
    Redraw();
}

void Particles::Emit(int count) {
    if (count <= 0) return;
    const Transform& place = GetTransform();
    const Quaternion aim = place.Rotation() * Quaternion::FromTo(Vector3::Forward(), direction);
    // With 190 in the air and a `most` of 200, a call for 30 makes 10. If there is no room, the
    // loop doesn't run.
    for (count = std::min(count, most - Count()); count > 0; --count) {
        Particle made;
        const Vector3 start{random.Real(-0.5f, 0.5f), random.Real(-0.5f, 0.5f), random.Real(-0.5f, 0.5f)};
        made.position = place.ToWorld(Scale(start, area));
        const float tilt = spread.Pick(random), around = random.Real(0, 360);
        // Read from the right: tilt away from forward, spin about it, then aim. This spreads the
        // particles in a cone around the direction.
        made.velocity = aim * Quaternion::AngleAxis(around, Vector3::Forward()) *
                            Quaternion::AngleAxis(tilt, Vector3::Right()) * Vector3::Forward() * speed.Pick(random) +
                        velocity * carried;
        made.axis = random.InUnitBall().Normalized();
        made.turn = turn.Pick(random);
        made.angle = random.Real(0, 360);
        made.size = 1 + random.Real(-variety, variety);
        // A lifetime of 2 seconds ages by 0.5 a second; the lower limit prevents a division by
        // zero.
        made.ageRate = 1 / std::max(lifetime.Pick(random), 0.001f);
        made.floor = floor ? place.Position().y - *floor : std::numeric_limits<float>::lowest();
        made.color = static_cast<std::uint16_t>(random.Below(std::max<int>(static_cast<int>(colors.size()), 1)));
        particles.push_back(made);
    }
}

void Particles::Restart(const SceneObject& effect, Vector3 velocity) {
    for (Particles* particles : effect.GetAllInChildren<Particles>()) {
        // The velocity has to be set before Play, as the burst is made right there.
        particles->Clear();
        particles->SetVelocity(velocity);
        particles->Play();
    }
}

void Particles::OnLateFrame() {
    if (!IsAlive()) return;
    if (carried > 0 || perMetre > 0) MeasureVelocity(Time::Delta());
    // Flying comes before emitting, so new particles are first seen where they start.
    Fly(Time::Delta());
    if (isPlaying) PlayOn(Time::Delta());
    Redraw();
    if (endsWithLast && !IsAlive()) Destroy(&Owner());
}

void Particles::MeasureVelocity(float seconds) {
    constexpr float Fastest = 60;  // metres a second: beyond it, the object was put somewhere else
    const Vector3 way = GetTransform().Position() - lastPosition;
    lastPosition += way;
    // At 60 frames a second, a move of a metre or more in one frame counts as a jump and gives no
    // speed. If time stands still, the last speed is kept.
    if (seconds > 0) velocity = way.Length() < Fastest * seconds ? way / seconds : Vector3();
}

void Particles::PlayOn(float seconds) {
    played += seconds;
    // Fractions are carried over: a rate of 30 at 60 frames a second owes 0.5 each frame and emits
    // one every second frame.
    owed += (rate + perMetre * velocity.Length()) * seconds;
    const float whole = std::floor(owed);
    owed -= whole;
    Emit(static_cast<int>(whole));
    // With no duration and no rate there is nothing to come after the burst, so it stops at once
    // and endsWithLast can take effect.
    if (duration > 0 ? played >= duration : rate <= 0 && perMetre <= 0) isPlaying = false;
}

void Particles::Fly(float seconds) {
    // The exponential makes drag independent of the frame rate: at 1, about 37% is left after a
    // second, however it is divided.
    const float kept = std::exp(-drag * seconds), fall = gravity * seconds;
    const Vector3 air = wind;
    bool hasEnded = false;
    for (Particle& particle : particles) {
        particle.age += particle.ageRate * seconds;
        hasEnded |= particle.age >= 1;
        // What has reached its floor lies still but goes on ageing.
        if (particle.position.y <= particle.floor) continue;
        particle.velocity = air + (particle.velocity - air) * kept;
        particle.velocity.y -= fall;
        particle.position += particle.velocity * seconds;
        particle.angle += particle.turn * seconds;
        particle.position.y = std::max(particle.position.y, particle.floor);
    }
    if (hasEnded) std::erase_if(particles, [](const Particle& particle) { return particle.age >= 1; });
}

Bounds Particles::Draw(std::vector<Instance>& copies) const {
    const bool isChanging = colorsBy == ParticleColors::Age;
    const Color own = MainColor();
    std::vector<std::uint32_t> packed;
    for (const Color& color : colors)
        packed.push_back(Mesh::PackColor({color.r * own.r, color.g * own.g, color.b * own.b}));
    if (packed.empty()) packed.push_back(Mesh::PackColor(own));

    copies.reserve(particles.size());
    Vector3 min, max;
    float largest = 0;
    for (const Particle& particle : particles) {
        const float size = Along(sizes, particle.age) * particle.size;
        const Quaternion rotation = pointsAhead ? Quaternion::LookRotation(particle.velocity)
                                                : Quaternion::AngleAxis(particle.angle, particle.axis);
        // By age, 0.6 with three colours gives index 1. The limit below also covers a chance
        // colour picked when the list was longer.
        const std::size_t color =
            isChanging ? static_cast<std::size_t>(particle.age * static_cast<float>(packed.size())) : particle.color;
        copies.emplace_back(PlaceOf(particle.position, rotation, proportions * size),
                            packed[std::min(color, packed.size() - 1)], glow);
        const Vector3 p = particle.position;
        // The first one sets both corners; otherwise the origin would be inside the bounds.
        if (copies.size() == 1) min = max = p;
        min = {std::min(min.x, p.x), std::min(min.y, p.y), std::min(min.z, p.z)};
        max = {std::max(max.x, p.x), std::max(max.y, p.y), std::max(max.z, p.z)};
        largest = std::max(largest, size);
    }
    const Vector3 reach = proportions * largest;
    return Bounds::Between(min - reach, max + reach);
}

}  // namespace Engine
