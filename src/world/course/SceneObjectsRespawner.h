#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"

namespace Engine {
class Transform;
}  // namespace Engine

namespace Vrumble {

/// Remembers the objects below its root as the scene has them at its start, and can put them back.
class SceneObjectsRespawner final : public Component {
    DECLARE_TYPE(SceneObjectsRespawner)
public:
    /// What is there vanishes at once; the copies come one in each frame.
    void Respawn();

protected:
    void OnStart() override { Run(TakeSnapshot()); }

private:
    Routine TakeSnapshot();
    Routine Restore();
    Transform& CreateHolder(const std::string& name) const;
    /// The children of the root, but for the two holders.
    std::vector<Transform*> LiveChildren() const;

    Handle<Transform> root;  ///< its own object when none is set

    // Both objects are hidden.
    Handle<Transform> cachedRoot;
    Handle<Transform> forDeleting;  ///< missing until the snapshot is taken
    RoutineHandle restoring;
};

}  // namespace Vrumble
