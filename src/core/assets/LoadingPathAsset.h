#pragma once

#include <functional>
#include <string>

#include "core/Vrumble.h"
#include "engine/assets/Asset.h"
#include "engine/assets/AssetReference.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Says what to load, so that designers choose how: on demand or from the built-in resources.
class LoadingPathAsset : public Asset {
public:
    DECLARE_TYPE(LoadingPathAsset)

    /// Calls back with nothing when there is no such object. The callback may be empty.
    virtual void Load(std::function<void(Object*)> callback) = 0;
};

/// A template that is loaded on demand.
class AddesableLoadingPathAsset final : public LoadingPathAsset {
public:
    DECLARE_TYPE(AddesableLoadingPathAsset)
    void Load(std::function<void(Object*)> callback) override;

private:
    AssetReference reference;
};

/// A built-in resource. It is there at once.
class ResourcesLoadingPathAsset final : public LoadingPathAsset {
public:
    DECLARE_TYPE(ResourcesLoadingPathAsset)
    void Load(std::function<void(Object*)> callback) override;

private:
    std::string path;
};

/// The choice of what to load, inside other designer data.
struct LoadableObject {
    REFLECT_RECORD(LoadableObject, FIELDS(loadingPathAsset))
    Handle<LoadingPathAsset> loadingPathAsset;
};

}  // namespace Vrumble
