#include "world/weather/WeatherData.h"

#include "engine/math/Random.h"

namespace Vrumble {

int WeatherData::RollSectorPropsCount() {
    return Random::Shared().Integer(1, 3);
}

Disposable WeatherData::ApplyMaterialChanges() const {
    auto changes = std::make_shared<DisposableSet>();
    for (const ChangeableMaterials& changeable : changeables) changeable.Change(*changes);
    changes->Add(shaderGlobalChanger.Apply());
    return Disposable([changes] { changes->Clear(); });
}

bool WeatherData::TryDistinct() {
    bool hasChanged = false;
    for (ChangeableMaterials& changeable : changeables) hasChanged |= changeable.TryDistinct();
    return hasChanged;
}

}  // namespace Vrumble
