#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "world/map/Sector.h"

namespace Vrumble {

/// Several sectors that belong together.
class SectorCluster final : public Component {
    REFLECT_CLASS(SectorCluster, BASES(Component) FIELDS(content))

public:
    using SectorGrid = std::vector<std::vector<Handle<Sector>>>;

    const std::vector<Handle<Sector>>& Content() const { return content; }
    /// Nothing lays the content out yet, so both are empty.
    const SectorGrid& Grid() const { return grid; }
    static SectorGrid Content2Grid(const std::vector<Handle<Sector>>&) { return {}; }

private:
    std::vector<Handle<Sector>> content;
    SectorGrid grid;
};

}  // namespace Vrumble
