#pragma once

#include <array>

#include "engine/scene/Handle.h"
#include "ui/framework/lists/BaseUIItem.h"

namespace Vrumble {

class LocationView;

/// A column of the map, with two tiles.
class DoubleLocationBlock final : public BaseUIItem {
    DECLARE_TYPE(DoubleLocationBlock)
public:
    std::array<LocationView*, 2> Locations() const { return {locationView1.Get(), locationView2.Get()}; }

private:
    Handle<LocationView> locationView1;
    Handle<LocationView> locationView2;
};

}  // namespace Vrumble
