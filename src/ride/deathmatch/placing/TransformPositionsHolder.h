#pragma once

#include <vector>

#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "world/map/IPositionBunchProvider.h"

namespace Engine {
class Transform;
}

namespace Vrumble::Deathmatching {

/// Offers the places of some objects, which go where its own object goes.
class TransformPositionsHolder final : public Component, public IPositionBunchProvider {
    DECLARE_TYPE(TransformPositionsHolder)
public:
    /// The points are read anew once the holder has moved far enough.
    std::vector<Vector3> GetPoints() const override;

protected:
    void OnCreate() override;

private:
    void ReadPoints() const;

    std::vector<Handle<Transform>> positions;
    float thresholdUpdate = 2;  ///< m

    mutable Vector3 cachedPosition;  ///< the holder's, when the points were read
    mutable std::vector<Vector3> cachedPositions;
};

}  // namespace Vrumble::Deathmatching
