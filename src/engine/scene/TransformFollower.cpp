/*
 * Threads the followers of a transform into a linked list through their own fields, so following
 * allocates nothing. A follower has one transform at a time.
 */
#include "engine/scene/TransformFollower.h"

#include <utility>

#include "engine/scene/Transform.h"

namespace Engine {

void TransformFollower::Follow(Transform& transform) {
    StopFollowing();
    followed = &transform;
    next = std::exchange(transform.followers, this);
    // A place that nobody has read can't change.
    transform.LocalToWorld();
}

void TransformFollower::StopFollowing() {
    if (!followed) return;
    // Walking by the address of each link takes out the first follower like any other.
    TransformFollower** place = &followed->followers;
    while (*place != this) place = &(*place)->next;
    *place = next;
    followed = nullptr;
    next = nullptr;
}

}  // namespace Engine
