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
    const std::vector<Handle<Sector>>& Content() const { return content; }

private:
    std::vector<Handle<Sector>> content;
};

}  // namespace Vrumble
