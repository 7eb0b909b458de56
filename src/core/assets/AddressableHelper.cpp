/*
 * Loads assets by reference or by address and passes them to callbacks. The typed templates in the
 * header wrap their callbacks and end in the untyped methods here. A request by reference first
 * asks OnDemand for a known operation and joins it if it can, while LoadObject looks into a cache
 * of finished objects that lasts as long as the process. Collections start all their loads
 * together and count the completions.
 */
#include "core/assets/AddressableHelper.h"

#include <algorithm>
#include <memory>
#include <unordered_map>

#include "core/logs/Log.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/scene/Handle.h"
#include "engine/ui/SpriteImage.h"

namespace Vrumble {
namespace {

/// What was loaded by address, for the life of the process.
std::unordered_map<std::string, Handle<Object>>& Cache() {
    // Holds handles, not plain pointers, so an entry whose object is gone reads as empty and
    // LoadObject loads it again.
    static FirstUse<std::unordered_map<std::string, Handle<Object>>> cache;
    return cache;
}

}  // namespace

RequestInitResult AddressableHelper::LoadAssetAsync(const AssetReference& source, const TypeInfo& type,
                                                    AssetOperation::Callback callback) {
    // This value remains when the request throws inside Guarded before a result is assigned.
    RequestInitResult result = RequestInitResult::DueError;
    Guarded([&] { result = RequestAssetUnsafe(source, type, std::move(callback)); });
    Log::UI().AddText(Format("asset reference {0} load request has result {1}", source.Path(), result));
    return result;
}

RequestInitResult AddressableHelper::RequestAssetUnsafe(const AssetReference& source, const TypeInfo& type,
                                                        AssetOperation::Callback callback) {
    const AssetOperation known = OnDemand::Find(source);
    RequestInitResult result = RequestInitResult::Requested;
    if (known.IsValid()) {
        if (!known.IsDone()) {
            result = RequestInitResult::AlreadyLoading;
        } else if (known.Result<Object>()) {
            result = RequestInitResult::AlreadyCompleted;
        } else {
            // A finished operation without an object is a failed load. Once it is released, the
            // result is still Requested, so a new load starts below instead of the callback
            // joining the failed one.
            OnDemand::Release(source);
            Log::UI().AddText("released empty asset");
        }
    }
    const AssetOperation operation = result == RequestInitResult::Requested ? OnDemand::Load(source, type) : known;
    if (callback) operation.WhenDone(std::move(callback));
    return result;
}

void AddressableHelper::LoadObject(const std::string& addressableId, const TypeInfo& type,
                                   std::function<void(Object*)> callback) {
    // For an unknown address the index operator adds an empty entry, which counts as not loaded
    // until the load's callback fills it.
    if (Object* known = Cache()[addressableId]) {
        if (!known->GetType().Is(type)) throw ConversionError(addressableId + " is no " + std::string(type.name));
        callback(known);
        return;
    }
    OnDemand::LoadPath(addressableId, type).WhenDone([addressableId, callback](const AssetOperation& operation) {
        Object* object = operation.Result<Object>();
        // A failure is not stored, but the callback still gets its null.
        if (object) Cache()[addressableId] = object;
        callback(object);
    });
}

void AddressableHelper::LoadAssetCollection(const std::vector<const TypeInfo*>& types, const std::vector<int>& mapType,
                                            const std::vector<AssetReference>& assetReferences,
                                            std::function<void()> callback) {
    if (mapType.size() != assetReferences.size()) {
        Console::Error("LoadAssetCollection exeption!");
        return;
    }
    // Without references no load would ever run the count below, so the callback has to come from
    // here.
    if (assetReferences.empty() && callback) callback();
    // Shared, because each load keeps its own copy of the counting function and all copies must
    // raise the same number.
    const auto completed = std::make_shared<std::size_t>(0);
    const auto count = [completed, total = assetReferences.size(), callback](const AssetOperation&) {
        if (++*completed == total && callback) callback();
    };
    for (const AssetReference& reference : assetReferences) {
        // Finds the first equal reference, so a repeated one takes the type of its first place:
        // for A, B, A with codes 0, 1, 1 the last A is loaded as type 0.
        const auto first = std::find(assetReferences.begin(), assetReferences.end(), reference);
        const int code = mapType[first - assetReferences.begin()];
        if (code < 0 || code >= int(types.size())) {
            Console::Error("LoadAssetCollection exeption!");
            // Loads already begun for earlier references go on, but their count can no longer
            // reach the total, so the callback never comes.
            return;
        }
        OnDemand::Load(reference, *types[code]).WhenDone(count);
    }
}

void AddressableHelper::LoadSprite(const std::string& addressableId, SpriteImage& image) {
    LoadObject<Sprite>(addressableId, [image = Handle<SpriteImage>(&image)](Sprite* sprite) {
        if (image && sprite) image->SetSprite(sprite);
    });
}

}  // namespace Vrumble
