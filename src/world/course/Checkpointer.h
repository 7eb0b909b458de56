#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Transform;
}  // namespace Engine

namespace Vrumble {

class Checkpoint;

/// Knows which checkpoint of a course the player has passed last. The first one counts only until another is passed.
class Checkpointer final : public Component {
    DECLARE_TYPE(Checkpointer)
public:
    const Transform& SpawnPosition() const;

protected:
    void OnCreate() override;

private:
    std::vector<Handle<Checkpoint>> checkpoints;  ///< its object goes when there are none

    Handle<Checkpoint> current;
};

}  // namespace Vrumble
