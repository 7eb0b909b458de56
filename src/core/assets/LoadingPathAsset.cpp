/*
 * Offers two ways to load an object behind one interface: by reference through OnDemand, which
 * calls back when the operation is done, or by path from the built-in assets.
 */
#include "core/assets/LoadingPathAsset.h"

#include "engine/assets/Assets.h"
#include "engine/assets/OnDemand.h"

namespace Vrumble {

DEFINE_TYPE(LoadingPathAsset, BASES(Asset))
DEFINE_TYPE(AddesableLoadingPathAsset, BASES(LoadingPathAsset) FIELDS(reference))
DEFINE_TYPE(ResourcesLoadingPathAsset, BASES(LoadingPathAsset) FIELDS(path))

void AddesableLoadingPathAsset::Load(std::function<void(Object*)> callback) {
    OnDemand::Load<SceneObject>(reference).WhenDone([callback = std::move(callback)](const AssetOperation& operation) {
        if (callback) callback(operation.Result<SceneObject>());
    });
}

void ResourcesLoadingPathAsset::Load(std::function<void(Object*)> callback) {
    // The callback runs before Load returns, so the caller's state must be ready. With an empty
    // callback nothing is loaded, whereas the on-demand kind starts its load regardless.
    if (callback) callback(Assets::Load<Object>(path));
}

}  // namespace Vrumble
