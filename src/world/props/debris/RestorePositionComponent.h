#pragma once

#include <utility>
#include <vector>

#include "engine/math/Quaternion.h"
#include "engine/scene/Handle.h"
#include "world/props/debris/DestructionObject.h"

namespace Vrumble {

/// Debris in parts, each of which is back in its place for the next time.
class RestorePositionComponent : public DestructionObject {
    DECLARE_TYPE(RestorePositionComponent)
public:
    void OnSpawn() override {}
    void OnDespawn() override;

protected:
    void OnCreate() override;

    std::vector<Handle<Transform>> transforms;

private:
    std::vector<std::pair<Vector3, Quaternion>> placements;  ///< local ones, part by part
};

}  // namespace Vrumble
