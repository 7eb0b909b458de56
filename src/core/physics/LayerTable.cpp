#include "core/physics/LayerTable.h"

#include "core/names/Literals.h"

namespace Vrumble {

LayerMatrix LayerTable() {
    using namespace Literals::LAYER;
    LayerMatrix table;
    const auto pass = [&](int layer, std::initializer_list<int> others) {
        for (const int other : others) table.Set(layer, other, false);
    };
    pass(WHEEL, {WHEEL});
    // Wrecks and the parts that fly off them: loose wheels start inside their own car.
    pass(DESTROYED, {CAR, WHEEL, DESTROYED});
    // A car that has just been revived falls through its own wreck and the others onto the road.
    pass(Ghost, {UNDESTRUCTABLE, CAR, WHEEL, DESTROYED, Ghost});
    // A ghost still collects and sets off what any other car does.
    for (int trigger = 0; trigger < 32; ++trigger)
        if (table.NoticedByTriggers(trigger) & Layers({CAR})) table.SetNoticed(trigger, Ghost, true);
    return table;
}

}  // namespace Vrumble
