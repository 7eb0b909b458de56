/*
 * Keeps the offer categories in a fixed order and finds substitutes by it. A category's id is its
 * position in the list, set in `OnLoad`, and the searches for alternatives count from that id, so
 * they need the list to be loaded first.
 */
#include "economy/offers/OfferCategory.h"

#include <algorithm>

#include "core/localization/Localizer.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"

namespace Vrumble {

DEFINE_TYPE(OfferCategory, BASES(Asset) FIELDS(_icon, labelTemplate, fieldColor))
DEFINE_TYPE(OfferCategorySettings, BASES(ScriptableSettings<OfferCategorySettings>) FIELDS(offerCategoryGroups))

std::string OfferCategory::LocalizedName() const {
    return Localizer::GetLocalized(kLocKey, Name());
}

void OfferCategorySettings::OnLoad() {
    // Empty entries are skipped but still counted, so ids stay equal to positions.
    for (std::size_t i = 0; i < offerCategoryGroups.size(); ++i)
        if (offerCategoryGroups[i]) offerCategoryGroups[i]->InitId(int(i));
}

OfferCategory* OfferCategorySettings::FromName(const std::string& name) const {
    for (OfferCategory* category : offerCategoryGroups)
        if (category && category->Name() == name) return category;
    // An unknown name gets the first category, which is how `GetDefault` works.
    return offerCategoryGroups.empty() ? nullptr : offerCategoryGroups.front().Get();
}

std::vector<std::string> OfferCategorySettings::GetOfferCategoryNames() {
    std::vector<std::string> names;
    for (const OfferCategory* category : Current().offerCategoryGroups)
        names.push_back(category ? category->Name() : "");
    return names;
}

std::vector<OfferCategory*> OfferCategorySettings::GetAlternativesToUp(const OfferCategory& mismatch) const {
    // With five categories, id 4 gives 5, an empty range; the limit keeps the start from passing
    // the end.
    const int next = std::min(mismatch.CategoryId() + 1, int(offerCategoryGroups.size()));
    return {offerCategoryGroups.begin() + next, offerCategoryGroups.end()};
}

std::vector<OfferCategory*> OfferCategorySettings::GetAlternativesToUp(const std::string& mismatch) const {
    // An unknown name counts as the first category here, so the result starts with the second.
    const OfferCategory* category = FromName(mismatch);
    return category ? GetAlternativesToUp(*category) : std::vector<OfferCategory*>();
}

std::vector<OfferCategory*> OfferCategorySettings::GetAlternatives(
    const OfferCategory& mismatch, const std::function<bool(const OfferCategory*)>& predicate) const {
    std::vector<OfferCategory*> found = GetAlternativesToUp(mismatch);
    if (found.empty()) {
        Console::Error(Format("OfferCategory id {0} is invalid ({1})", mismatch.CategoryId() + 1, mismatch.Name()));
        return {offerCategoryGroups.begin(), offerCategoryGroups.end()};
    }
    // Of five categories, id 2 gives 3, 4, 1. If the predicate refuses 3, the stable partition
    // makes that 4, 1, 3. Empty entries reach the predicate as null.
    for (int index = mismatch.CategoryId() - 1; index > 0; --index) found.push_back(offerCategoryGroups[index]);
    std::ranges::stable_partition(found, predicate);
    return found;
}

}  // namespace Vrumble
