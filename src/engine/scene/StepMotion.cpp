/*
 * Draws objects between their places before and after the last physics step, then restores the
 * real ones. Note records each object that moved, EndStep takes over its final rotation, Show puts
 * it at the blended place and PutBack undoes that. PutBack has to run before the next BeginStep,
 * which clears the list and with it the stored real places.
 */
#include "engine/scene/StepMotion.h"

#include <utility>
#include <vector>

#include "engine/base/FirstUse.h"
#include "engine/math/IsSame.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Engine {
namespace {

struct Mover {
    Handle<Transform> transform;
    StepMotion::Place from, to;     ///< before and after the step
    StepMotion::Place real, shown;  ///< while it is drawn elsewhere
    bool isShown = false;
};

struct StepMovers {
    std::vector<Mover> movers;  ///< of the last step
    std::vector<const Transform*> unheard;
    bool areHooksRunning = false;
    bool isMoving = false;
    float part = 1;
};

StepMovers& LastMovers() {
    static FirstUse<StepMovers> state;
    return state;
}

void PutAt(Transform& transform, const StepMotion::Place& place) {
    transform.SetLocalPosition(place.position);
    transform.SetLocalRotation(place.rotation);
}

/// Lets the callback move objects without any news for those who follow only real moves.
template <class Act>
void MoveUnheard(Act&& act) {
    StepMovers& motion = LastMovers();
    motion.isMoving = true;
    for (Mover& mover : motion.movers)
        if (Transform* transform = mover.transform) act(mover, *transform);
    // Reading the matrix has to wait until the flag is down and all objects are placed.
    motion.isMoving = false;
    // Who has read the new place hears of the next one.
    for (const Transform* transform : motion.unheard) transform->LocalToWorld();
    motion.unheard.clear();
}

}  // namespace

StepMotion::Place StepMotion::PlaceOf(const Transform& transform) {
    return {transform.LocalPosition(), transform.LocalRotation()};
}

void StepMotion::Note(Transform& transform, const Place& from) {
    const Place to = PlaceOf(transform);
    // An object that did not move needs no blending and stays off the list.
    if (IsSame(from.position, to.position) && IsSame(from.rotation, to.rotation)) return;
    LastMovers().movers.push_back({.transform = &transform, .from = from, .to = to, .real = {}, .shown = {}});
}

void StepMotion::BeginStep() {
    LastMovers().movers.clear();
    LastMovers().areHooksRunning = true;
}

void StepMotion::BeginSolving() {
    LastMovers().areHooksRunning = false;
}

void StepMotion::EndStep() {
    // Updates the rotation only while the position is still the noted one; an object that has
    // since gone elsewhere keeps its entry as it was.
    for (Mover& mover : LastMovers().movers)
        if (const Transform* transform = mover.transform;
            transform && IsSame(transform->LocalPosition(), mover.to.position))
            mover.to.rotation = transform->LocalRotation();
}

bool StepMotion::AreHooksRunning() {
    return LastMovers().areHooksRunning;
}

void StepMotion::Show(float part) {
    StepMovers& motion = LastMovers();
    motion.part = part;
    // From 1 on the real place is the one to draw, so nothing is moved.
    if (part >= 1 || motion.movers.empty()) return;
    MoveUnheard([part](Mover& mover, Transform& transform) {
        mover.real = PlaceOf(transform);
        // Since the step it was put elsewhere.
        if (!IsSame(mover.real.position, mover.to.position)) return;
        // A move from 0 to 10 with a part of 0.25 is drawn at 2.5.
        mover.shown.position = Lerp(mover.from.position, mover.to.position, part);
        // A later turn is added on top: from 0 to 90 degrees at half is 45, and if the object has
        // meanwhile been turned to 100, it is drawn at 55.
        mover.shown.rotation = Lerp(mover.from.rotation, mover.to.rotation, part);
        // What turned it since then shows at once.
        if (!IsSame(mover.real.rotation, mover.to.rotation))
            mover.shown.rotation =
                (mover.real.rotation * mover.to.rotation.Inverse() * mover.shown.rotation).Normalized();
        mover.isShown = true;
        PutAt(transform, mover.shown);
    });
}

float StepMotion::PutBack() {
    // Resetting the part to 1 makes a second call do nothing until Show runs again.
    const float part = std::exchange(LastMovers().part, 1.f);
    if (part >= 1 || LastMovers().movers.empty()) return part;
    MoveUnheard([](Mover& mover, Transform& transform) {
        if (!std::exchange(mover.isShown, false)) return;
        const Place now = PlaceOf(transform);
        // Position and rotation are judged apart: a value still as shown goes back to the real
        // one, while a value changed in the meantime is kept.
        PutAt(transform, {IsSame(now.position, mover.shown.position) ? mover.real.position : now.position,
                          IsSame(now.rotation, mover.shown.rotation) ? mover.real.rotation : now.rotation});
    });
    return part;
}

// Pauses may nest: the inner one gets 1 from PutBack, so its end shows nothing, and only the outer
// one restores the blend.
StepMotion::Pause::Pause() : part(PutBack()) {}

StepMotion::Pause::~Pause() {
    Show(part);
}

bool StepMotion::IsMoving() {
    return LastMovers().isMoving;
}

void StepMotion::KeepHearing(const Transform& transform) {
    // The bare pointer is used and dropped at the end of MoveUnheard, so the transform has to live
    // until then.
    LastMovers().unheard.push_back(&transform);
}

}  // namespace Engine
