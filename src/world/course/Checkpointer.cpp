/*
 * Keeps the place to start from, which moves to whichever checkpoint reported the player last.
 */
#include "world/course/Checkpointer.h"

#include <cstddef>

#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "world/course/Checkpoint.h"

namespace Vrumble {

DEFINE_TYPE(Checkpointer, BASES(Component) FIELDS(checkpoints))

void Checkpointer::OnCreate() {
    if (checkpoints.empty()) return Destroy(&Owner());
    current = checkpoints.front();
    // Begins at 1, so driving back through the first checkpoint changes nothing: after 2 and then
    // 0, it is still 2.
    for (std::size_t i = 1; i < checkpoints.size(); ++i)
        Own(checkpoints[i]->Passed().Subscribe([this, i] { current = checkpoints[i]; }));
}

const Transform& Checkpointer::SpawnPosition() const {
    return current->GetTransform();
}

}  // namespace Vrumble
