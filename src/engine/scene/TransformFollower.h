#pragma once

namespace Engine {

class Transform;

/// Hears that the world place of a transform is no longer what it was. For parts of the engine that follow many
/// objects of which few move: nothing is spent on those that stand still.
class TransformFollower {
public:
    TransformFollower(const TransformFollower&) = delete;
    TransformFollower& operator=(const TransformFollower&) = delete;

protected:
    TransformFollower() = default;
    ~TransformFollower() { StopFollowing(); }

    void Follow(Transform& transform);
    void StopFollowing();

    /// Comes inside the call that changed the place, so take a note and no more. It comes again only after
    /// somebody has read the new world place.
    virtual void OnMoved() = 0;

private:
    friend class Transform;

    Transform* followed = nullptr;
    TransformFollower* next = nullptr;  ///< of the same transform
};

}  // namespace Engine
