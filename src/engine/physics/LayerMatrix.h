#pragma once

#include <array>
#include <cstdint>
#include <initializer_list>

namespace Engine {

/// A set of layers, one bit for each.
using LayerMask = std::uint32_t;
inline constexpr LayerMask AllLayers = ~LayerMask(0);

constexpr LayerMask Layers(std::initializer_list<int> layers) {
    LayerMask mask = 0;
    for (const int layer : layers) mask |= LayerMask(1) << layer;
    return mask;
}

/// Who meets whom, by the layers of the colliders' objects. At first everybody does.
class LayerMatrix {
public:
    constexpr LayerMatrix() {
        solids.fill(AllLayers);
        triggers.fill(AllLayers);
    }

    /// Lets two layers meet or pass, solids and triggers alike.
    constexpr void Set(int a, int b, bool meet) {
        SetOneWay(solids, a, b, meet);
        SetOneWay(solids, b, a, meet);
        SetOneWay(triggers, a, b, meet);
        SetOneWay(triggers, b, a, meet);
    }
    /// Whether triggers of the one layer notice what is on the other.
    constexpr void SetNoticed(int trigger, int other, bool noticed) { SetOneWay(triggers, trigger, other, noticed); }

    constexpr LayerMask MetBySolids(int layer) const { return solids[layer]; }
    constexpr LayerMask NoticedByTriggers(int layer) const { return triggers[layer]; }

private:
    using Rows = std::array<LayerMask, 32>;

    static constexpr void SetOneWay(Rows& rows, int row, int layer, bool value) {
        const LayerMask bit = LayerMask(1) << layer;
        rows[row] = value ? rows[row] | bit : rows[row] & ~bit;
    }

    Rows solids;
    Rows triggers;
};

}  // namespace Engine
