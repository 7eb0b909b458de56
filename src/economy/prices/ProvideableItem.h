#pragma once

#include <string>
#include <utility>

#include "core/values/Transaction.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/ISkinInfo.h"

namespace Vrumble {

/// Something, and the way to come by it.
template <class T>
struct ProvideableItem {
    T item;
    Handle<ITransaction> provider;  ///< none for what can't be bought
};

/// A car that can be bought.
class CarTransaction final : public IVehicleInfo {
public:
    CarTransaction(std::string modelName, ITransaction* provider)
        : modelName(std::move(modelName)), provider(provider) {}
    CarTransaction(const IVehicleInfo& info, ITransaction* provider) : CarTransaction(info.ModelName(), provider) {}

    std::string ModelName() const override { return modelName; }
    ITransaction* Provider() const { return provider; }

private:
    std::string modelName;
    Handle<ITransaction> provider;
};

/// A skin that can be bought.
class SkinTransaction final : public ISkinInfo {
public:
    SkinTransaction(std::string modelName, SceneObject* item, ITransaction* provider)
        : modelName(std::move(modelName)), item(item), provider(provider) {}

    std::string ModelName() const override { return modelName; }
    void SetModelName(std::string value) { modelName = std::move(value); }
    std::string SkinName() const override { return item ? item->Name() : ""; }
    /// The template of what is seen.
    SceneObject* Item() const { return item; }
    ITransaction* Provider() const { return provider; }

private:
    std::string modelName;
    Handle<SceneObject> item;
    Handle<ITransaction> provider;
};

}  // namespace Vrumble
