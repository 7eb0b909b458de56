/*
 * Checks both offer slots of the profile against their schedules and gives a new offer and due
 * date to those that are over. The cache file carries the next place of each schedule from run to
 * run, and it is saved together with the profile's record.
 */
#include "economy/offers/ScheduledDoubleOfferSelector.h"

#include <algorithm>
#include <limits>

#include "app/profile/Profile.h"
#include "core/names/NameAnnotation.h"
#include "core/storage/SaveBatch.h"
#include "core/storage/SaveLoader.h"
#include "engine/time/DateTime.h"

namespace Vrumble {

DEFINE_TYPE(ScheduledDoubleOfferSelector, FIELDS(_schedule1, _schedule2))
DEFINE_TYPE(ScheduledDoubleOfferSelector::OfferSerializedConfig, NAMED_FIELD(id, OfferNamePopup()) FIELDS(dueHours))
DEFINE_TYPE(ScheduledDoubleOfferSelector::Cache, FIELDS(index1, index2))

namespace {

bool HasBegunByWrongClock(const OfferData& data, const ScheduledDoubleOfferSelector::Schedule& schedule) {
    const auto entry =
        std::ranges::find(schedule, data.storeId, &ScheduledDoubleOfferSelector::OfferSerializedConfig::id);
    // Going back from the due date by the scheduled hours gives the start. An id no longer in the
    // schedule counts as 0 hours, so the due date itself is judged.
    const TimeSpan length = TimeSpan::FromHours(entry == schedule.end() ? 0 : entry->dueHours);
    return (data.GetDueDate() - length).IsFromWrongClock();
}

}  // namespace

void ScheduledDoubleOfferSelector::ActualizeFromCache() const {
    const Cache loaded = SaveLoader::LoadFromJsonSimply<Cache>(kFileName);
    Cache cache = loaded;
    OfferInfo record = Profile::Session().actualOffer;
    record.firstOfferData = ValidateData(record.firstOfferData, _schedule1, cache.index1);
    record.secondOfferData = ValidateData(record.secondOfferData, _schedule2, cache.index2);
    // A refill always changes its index, so equal caches mean that neither slot has changed.
    if (cache == loaded) return;
    const SaveBatch batch;
    SaveLoader::SaveJsonSimply(cache, kFileName);
    Profile::ActualizeOfferInfo(record);
}

OfferData ScheduledDoubleOfferSelector::ValidateData(OfferData data, const Schedule& schedule,
                                                     std::int32_t& startIndex) {
    const bool isOver = data.IsNotValid() || HasBegunByWrongClock(data, schedule);
    if (!isOver || schedule.empty()) return data;
    const int count = int(schedule.size());
    // Brings any stored index into range: with 3 entries, 7 gives 1 and -1 gives 2.
    const int place = (startIndex % count + count) % count;
    // At the largest value the index restarts from its place, which avoids overflow and keeps the
    // turn.
    startIndex = (startIndex == std::numeric_limits<std::int32_t>::max() ? place : startIndex) + 1;
    data.storeId = schedule[place].id;
    data.SetDueDate(DateTime::Now() + TimeSpan::FromHours(schedule[place].dueHours));
    return data;
}

}  // namespace Vrumble
