/*
 * Draws a new mesh for the shape on each enabling; an empty list leaves the shape as it is.
 */
#include "world/props/placing/RandomMesh.h"

#include "core/collections/RandomItem.h"

namespace Vrumble::Common {

DEFINE_TYPE(RandomMesh, BASES(Component) FIELDS(meshFilter, meshes))

void RandomMesh::OnEnable() {
    if (meshFilter && !meshes.empty()) meshFilter->SetMesh(GetRandomItem(meshes));
}

}  // namespace Vrumble::Common
