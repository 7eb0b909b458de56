/*
 * Works out which sale is running and remembers it between launches. TryGetSaleInfo reads the
 * stored index and start time if need be, moves on once the previous sale has had its hours,
 * saves, and lets Init fix the end. The index climbs from -1 to the number of sales and doesn't
 * wrap.
 */
#include "economy/shop/SaleSettings.h"

#include <algorithm>

#include "app/profile/Profile.h"
#include "core/storage/CustomPrefs.h"
#include "economy/kinds/WealthType.h"
#include "engine/base/Format.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"

namespace Vrumble {

DEFINE_TYPE(SaleSettings::SaleInfo,
            FIELDS(duration, amount, target, imageLabel, localization, targetLocalization, playAnimation))
DEFINE_TYPE(SaleSettings, BASES(ScriptableSettings<SaleSettings>) FIELDS(sales))

namespace {

constexpr const char* SaleIndexKey = "/lastSaleIndex";
constexpr const char* SaleStartKey = "/lastSaleStartTime";

}  // namespace

void SaleSettings::SaleInfo::Init(DateTime startTime) {
    // TryGetSaleInfo calls this at each request; returning early keeps the one timer and those who
    // subscribed to the event.
    if (running) return;
    running = std::make_shared<Running>();
    running->endTime = startTime + TimeSpan::FromHours(duration);
    // The reference to ended holds because timer is declared after it in Running and is therefore
    // destroyed first.
    running->timer.Add(Streams::At(running->endTime).Subscribe([&ended = running->ended](Unit) { ended.Raise(); }));
}

WealthType& SaleSettings::SaleInfo::GetWealthType() const {
    if (target == SaleTarget::Boxes) return WealthType::Box::Small;
    return target == SaleTarget::Gold ? WealthType::Money::Gold : WealthType::Money::Bucks;
}

std::string SaleSettings::SaleInfo::Percents() const {
    // Cuts the fraction off: 0.125 gives 12.5 and shows as 12%.
    return std::to_string(int(amount * 100)) + "%";
}

std::string SaleSettings::SaleInfo::Info() const {
    return replacedInfo.value_or(localization.ToString() + "\n" + Percents());
}

std::string SaleSettings::SaleInfo::GetDescription() const {
    if (target == SaleTarget::Bucks)
        return targetLocalization.ToString() + "\n" + localization.ToString() + " " + Percents();
    if (target == SaleTarget::Gold) return Format("{0} x{1}", targetLocalization.ToString(), Multiplier());
    return localization;
}

void SaleSettings::OnLoad() {
    // A negative index makes the next IsPrevSalaEnd read the stored state.
    lastSaleIndex = -1;
    lastSaleStartTime = DateTime();
}

bool SaleSettings::TryGetSaleInfo(int sessionNumber, SaleInfo*& info) {
    info = nullptr;
    if (sessionNumber < sessionOffset || sales.empty()) return false;
    // IsPrevSalaEnd must come first, since it may load the index that the second condition
    // compares. With 2 sales the index goes -1, 0, 1 and stays at 2, where no sale is left.
    if (IsPrevSalaEnd() && lastSaleIndex < Count()) {
        ++lastSaleIndex;
        lastSaleStartTime = DateTime::Now();
        SaveData();
    }
    if (lastSaleIndex >= Count()) return false;
    info = &sales[lastSaleIndex];
    // After a restart this is the stored start, so the sale keeps its old end time.
    info->Init(lastSaleStartTime);
    return true;
}

SaleSettings::SaleInfo* SaleSettings::OfThisSession() {
    SaleInfo* info = nullptr;
    Current().TryGetSaleInfo(Profile::Session().sessionsCount, info);
    return info;
}

bool SaleSettings::IsPrevSalaEnd() {
    if (lastSaleIndex < 0) LoadData();
    // Also keeps the index below from running past the list once all sales are over.
    if (lastSaleIndex < 0 || lastSaleIndex >= Count()) return true;
    return DateTime::Now() - lastSaleStartTime >= TimeSpan::FromHours(sales[lastSaleIndex].Duration());
}

void SaleSettings::SaveData() const {
    // The index first: a game that is killed between the two skips a sale, and never repeats one.
    CustomPrefs::SetInt(Name() + SaleIndexKey, lastSaleIndex);
    CustomPrefs::SetLong(Name() + SaleStartKey, lastSaleStartTime.ticks);
}

void SaleSettings::LoadData() {
    // If the list has become shorter, a stored 5 with 3 sales turns into 3, which means that all
    // are over.
    lastSaleIndex = std::clamp(CustomPrefs::GetInt(Name() + SaleIndexKey, -1), -1, Count());
    const DateTime stored(CustomPrefs::GetLong(Name() + SaleStartKey));
    // A start time that can't be used becomes the default one, so far back that IsPrevSalaEnd
    // takes the sale for finished.
    lastSaleStartTime = stored >= DateTime() && !stored.IsFromWrongClock() ? stored : DateTime();
}

}  // namespace Vrumble
