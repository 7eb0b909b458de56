/*
 * Applies a weather's material and shader changes as one undoable step, rolls prop counts and
 * removes duplicates.
 */
#include "world/weather/WeatherData.h"

#include "engine/math/Random.h"

namespace Vrumble {

int WeatherData::RollSectorPropsCount() {
    // The upper bound is exclusive.
    return Random::Shared().Integer(1, 3);
}

Disposable WeatherData::ApplyMaterialChanges() const {
    auto changes = std::make_shared<std::vector<DisposableSet>>();
    for (const ChangeableMaterials& changeable : changeables) changeable.Change(changes->emplace_back());
    changes->emplace_back().Add(shaderGlobalChanger.Apply());
    // Last first: two of them may have changed the same material.
    return Disposable([changes] {
        while (!changes->empty()) changes->pop_back();
    });
}

bool WeatherData::TryDistinct() {
    bool hasChanged = false;
    // `|=` calls TryDistinct on every entry, whereas `||` would stop cleaning after the first
    // change.
    for (ChangeableMaterials& changeable : changeables) hasChanged |= changeable.TryDistinct();
    return hasChanged;
}

}  // namespace Vrumble
