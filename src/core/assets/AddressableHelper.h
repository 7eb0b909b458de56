#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/assets/OnDemand.h"

namespace Engine {
class SpriteImage;
}

namespace Vrumble {

/// What became of a request.
enum class RequestInitResult {
    Requested,         ///< a load has started
    AlreadyLoading,    ///< joined the load that runs
    AlreadyCompleted,  ///< called back at once
    DueError,          ///< the request failed, see the console
};
ENUM_NAMES(RequestInitResult, Requested, AlreadyLoading, AlreadyCompleted, DueError)

/// Loads pictures, windows, music and other large assets when they are needed. Every callback comes once, with nothing
/// when the load fails; the next request then tries again. Callbacks may be empty.
class AddressableHelper {
public:
    template <class T>
    static RequestInitResult LoadAssetAsync(const AssetReference& source, std::function<void(T*)> callback) {
        return LoadAssetAsync(source, TypeOf<T>(), [callback = std::move(callback)](const AssetOperation& operation) {
            if (callback) callback(operation.Result<T>());
        });
    }
    template <class T>
    static RequestInitResult LoadAssetAsync(const AssetReference& source, AssetOperation::Callback callback) {
        return LoadAssetAsync(source, TypeOf<T>(), std::move(callback));
    }
    /// Requests an asset without logging the request; failures reach the caller.
    template <class T>
    static RequestInitResult RequestAssetUnsafe(const AssetReference& source, AssetOperation::Callback callback) {
        return RequestAssetUnsafe(source, TypeOf<T>(), std::move(callback));
    }

    /// Loads an address only once: later requests call back at once. Raises ConversionError when the address is known
    /// for an object of another type.
    template <class T>
    static void LoadObject(const std::string& addressableId, std::function<void(T*)> callback) {
        LoadObject(addressableId, TypeOf<T>(), [callback = std::move(callback)](Object* object) {
            if (callback) callback(dynamic_cast<T*>(object));
        });
    }

    /// Puts the picture into the image, as soon as it is there and if the image still is.
    static void LoadSprite(const std::string& addressableId, SpriteImage& image);

    /// Loads everything that carries the label.
    template <class T>
    static void LoadCollection(const std::string& label, std::function<void(std::vector<T*>)> callback) {
        OnDemand::LoadLabel<T>(label).WhenDone([callback = std::move(callback)](const AssetOperation& operation) {
            if (callback) callback(operation.Results<T>());
        });
    }

    /// Calls back once all of them are there.
    template <class T>
    static void LoadAssetCollection(const std::vector<AssetReference>& assetReferences,
                                    std::function<void()> callback) {
        LoadAssetCollection<T>(std::vector<int>(assetReferences.size()), assetReferences, std::move(callback));
    }
    /// Loads assets of several types: `mapType` says for each reference which of them it is, counted from 0. A list
    /// that doesn't fit is reported, and no callback comes.
    template <class... Ts>
    static void LoadAssetCollection(const std::vector<int>& mapType, const std::vector<AssetReference>& assetReferences,
                                    std::function<void()> callback) {
        LoadAssetCollection({&TypeOf<Ts>()...}, mapType, assetReferences, std::move(callback));
    }

private:
    static RequestInitResult LoadAssetAsync(const AssetReference& source, const TypeInfo& type,
                                            AssetOperation::Callback callback);
    static RequestInitResult RequestAssetUnsafe(const AssetReference& source, const TypeInfo& type,
                                                AssetOperation::Callback callback);
    static void LoadObject(const std::string& addressableId, const TypeInfo& type,
                           std::function<void(Object*)> callback);
    static void LoadAssetCollection(const std::vector<const TypeInfo*>& types, const std::vector<int>& mapType,
                                    const std::vector<AssetReference>& assetReferences, std::function<void()> callback);
};

}  // namespace Vrumble
