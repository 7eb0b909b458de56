/*
 * Keeps one byte of flags for each offer, loaded from the file at the first use of Current(). Add
 * and TakeFromAll make the changes, and both end in OnChanged, which saves before it raises
 * Changed.
 */
#include "app/profile/OfferCache.h"

#include "core/storage/SaveLoader.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

DEFINE_TYPE(OfferCache::Content, FIELD_AS("_internalMap", map))

OfferCache& OfferCache::Current() {
    static FirstUse<OfferCache> cache;
    return cache.Get([](OfferCache& made) { made.content = SaveLoader::LoadFromJson<Content>(kCacheFileName); });
}

bool OfferCache::TryGetValue(const std::string& id, DataUnit& unit) const {
    const auto found = content.map.find(id);
    unit = found == content.map.end() ? DataUnit() : DataUnit(found->second);
    return found != content.map.end();
}

OfferCache::DataUnit OfferCache::Get(const std::string& id) const {
    DataUnit unit;
    TryGetValue(id, unit);
    return unit;
}

void OfferCache::Add(const std::string& id, std::uint8_t flags) {
    // Adds to what is there: a purchased offer with 1 that is shown gets 1 | 14 = 15 and stays
    // purchased.
    content.map[id] |= flags;
    OnChanged();
}

void OfferCache::TakeFromAll(std::uint8_t flag) {
    // Taking 4 from 15 leaves 11. An entry stays even when its flags reach 0.
    for (auto&& [id, flags] : content.map) flags &= ~flag;
    OnChanged();
}

void OfferCache::OnChanged() {
    SaveLoader::SaveJson(content, kCacheFileName);
    Changed.Raise();
}

}  // namespace Vrumble
