#pragma once

#include <cstdint>
#include <string>

#include "core/Vrumble.h"
#include "engine/base/OrderedMap.h"
#include "engine/events/Event.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// What the player has done with each offer, kept in "offer.cache". Every change reaches the file at once.
class OfferCache {
public:
    static constexpr const char* kCacheFileName = "offer.cache";

    /// One offer's byte in the file.
    class DataUnit {
    public:
        constexpr DataUnit() = default;
        constexpr DataUnit(std::uint8_t flags) : flags(flags) {}
        constexpr operator std::uint8_t() const { return flags; }

        bool IsPurchased() const { return flags & Purchased; }
        void SetPurchased(bool value) { flags = value ? flags | Purchased : flags & ~Purchased; }
        bool IsShowed() const { return flags & Showed; }
        bool IsShowedToday() const { return flags & ShowedToday; }
        bool IsShowedAtSession() const { return flags & ShowedAtSession; }

    private:
        friend class OfferCache;
        enum Flag : std::uint8_t { Purchased = 1, Showed = 2, ShowedToday = 4, ShowedAtSession = 8 };
        static constexpr std::uint8_t ShowFlag = Showed | ShowedToday | ShowedAtSession;

        std::uint8_t flags = 0;
    };

    /// The content of the file.
    struct Content {
        DECLARE_RECORD(Content)
        OrderedMap<std::string, std::uint8_t> map;  ///< by the offer's id
    };

    static OfferCache& Current();

    /// False, and an empty unit, for an offer that nothing is known of.
    bool TryGetValue(const std::string& id, DataUnit& unit) const;
    bool IsPurchased(const std::string& id) const { return Get(id).IsPurchased(); }
    bool IsShowedToday(const std::string& id) const { return Get(id).IsShowedToday(); }
    bool IsShowedAtSession(const std::string& id) const { return Get(id).IsShowedAtSession(); }

    void OnShowed(const std::string& id) { Add(id, DataUnit::ShowFlag); }
    void OnPurchased(const std::string& id) { Add(id, DataUnit::Purchased); }
    void OnNewDayDidStart() { TakeFromAll(DataUnit::ShowedToday); }
    void OnNewSessionDidStart() { TakeFromAll(DataUnit::ShowedAtSession); }

    /// Raised after every change.
    Event<> Changed;

private:
    DataUnit Get(const std::string& id) const;
    void Add(const std::string& id, std::uint8_t flags);
    void TakeFromAll(std::uint8_t flag);
    void OnChanged();

    Content content;
};

}  // namespace Vrumble
