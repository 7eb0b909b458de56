#pragma once

#include <optional>

#include "engine/graphics/Swarm.h"
#include "engine/graphics/effects/Span.h"

namespace Engine {

enum class ParticleColors {
    Chance,  ///< each keeps one of them
    Age,     ///< all go through them
};
ENUM_NAMES(ParticleColors, Chance, Age)

/// Small solids that fly off, grow, shrink and are gone: dust, smoke, sparks, chips. They are opaque, so hundreds of
/// them cost little. Where they start, they follow the object; from then on they are on their own.
class Particles final : public Swarm {
    DECLARE_TYPE(Particles)
public:
    Particles();

    /// Makes that many at once, whether it plays or not.
    void Emit(int count);
    /// Restarts the emission with its burst; particles in the air fly on.
    void Play();
    /// Stops the emission; particles in the air fly on.
    void Stop();
    /// Starts all particles below an object anew, as if it had moved at that speed before, in metres a second.
    static void Restart(const SceneObject& effect, Vector3 velocity);
    /// Takes all particles out of the air.
    void Clear();
    /// Sets the speed of something that bursts while it moves, in metres a second. The speed is measured while the
    /// object moves.
    void SetVelocity(Vector3 value) { velocity = value; }

    /// Whether more will come by themselves.
    bool IsPlaying() const { return isPlaying; }
    bool IsAlive() const { return isPlaying || !particles.empty(); }
    int Count() const { return static_cast<int>(particles.size()); }

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnLateFrame() override;
    Bounds Draw(std::vector<Instance>& copies) const override;

private:
    struct Particle {
        Vector3 position;
        Vector3 velocity;   ///< metres a second
        Vector3 axis;       ///< it turns about
        float turn = 0;     ///< degrees a second
        float angle = 0;    ///< degrees
        float size = 1;     ///< times that of its age
        float age = 0;      ///< 0 to 1
        float ageRate = 1;  ///< a second
        float floor = 0;    ///< the height at which it lies down
        std::uint16_t color = 0;
    };

    void MeasureVelocity(float seconds);
    void PlayOn(float seconds);
    void Fly(float seconds);

    // ---- When they come

    bool playsAtOnce = true;    ///< whenever it is activated
    float rate = 0;             ///< a second
    float perMetre = 0;         ///< more of them for each metre that the object moves
    int burst = 0;              ///< at the beginning
    float duration = 0;         ///< seconds until it stops by itself; 0 goes on
    int most = 200;             ///< in the air at a time; no more come then
    bool endsWithLast = false;  ///< destroys its object when all are gone

    // ---- Where from, and which way

    Vector3 area;                ///< the size of the box that they start in, in the object's own space
    Vector3 direction{0, 1, 0};  ///< in the same space
    Span spread{0, 30};          ///< degrees away from it, to any side
    Span speed{1, 2};            ///< metres a second
    float carried = 0;           ///< how much of the object's own speed they take along
    float gravity = 0;           ///< metres a second squared, down
    float drag = 0;              ///< how much of its own movement it loses a second: 1 is two thirds, 3 nearly all
    Vector3 wind;                ///< metres a second in the world; what drag slows goes with it
    std::optional<float> floor;  ///< how far below the object they come to lie; they fall through everything otherwise

    // ---- What they look like

    Span lifetime{1, 1};             ///< seconds
    std::vector<float> sizes{1, 0};  ///< metres, evenly over the lifetime
    float variety = 0.25f;           ///< by how much of it sizes differ
    Vector3 proportions{1, 1, 1};
    std::vector<Color> colors{Color::White()};
    ParticleColors colorsBy = ParticleColors::Chance;
    float glow = 0;            ///< 0 takes light and shade, 1 shines by itself
    Span turn{-90, 90};        ///< degrees a second
    bool pointsAhead = false;  ///< its length follows its flight, as with sparks

    std::vector<Particle> particles;
    Random random{Id()};   ///< its own, so that a picture never changes the game
    Vector3 velocity;      ///< the object's
    Vector3 lastPosition;  ///< the emitter's position in the last frame
    bool isPlaying = false;
    float played = 0;  ///< seconds
    float owed = 0;    ///< part of the next one
};

}  // namespace Engine
