/*
 * Derives a sector's shape from its borders, keeps it after the first use, and takes a placed copy
 * out of the scene.
 */
#include "world/map/Sector.h"

#include "core/logs/Log.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {
namespace {

ConnectableInfo ComputeType(const BorderBlock& borders) {
    // Without a road border, the exceptive borders count as the openings instead.
    const bool isRoad = borders.HasConnectable(Border::Road);
    std::array<bool, BorderBlock::BORDER_COUNT> isOpen{};
    for (int side : borders.GetConnectableCorners(isRoad ? Border::Road : Border::Exceptive))
        isOpen[std::size_t(side)] = true;
    return ConnectableInfo::FromOpenSides(isRoad, isOpen);
}

}  // namespace

DEFINE_TYPE(Sector, BASES(DisposableBehaviour) FIELDS(occurrence, _symmetric, borders, weight))

const ConnectableInfo& Sector::Info() const {
    // Computed once, so a later change of the borders shows only after InitializeType.
    if (!info) info = ComputeType(borders);
    return *info;
}

void Sector::InitializeType() {
    info = ComputeType(borders);
}

void Sector::Degenerate() {
    degenerating.Raise();
    if (Owner().IsTemplate()) return Log::Shout("A template must not be destroyed");
    Log::Console("Sector with name:" + Name() + " is degenerated!");
    Owner().SetActive(false);
    Destroy(&Owner());
}

}  // namespace Vrumble
