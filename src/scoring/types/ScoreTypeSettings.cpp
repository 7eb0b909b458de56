/*
 * Turns the categories that designers write into score types. `GetAll` walks the categories, and
 * each category has its records make one type apiece. The types stay in a single static list, so
 * callers get plain pointers that they must not delete. Each call makes new types instead of
 * returning the earlier ones.
 */
#include "scoring/types/ScoreTypeSettings.h"

#include <memory>

#include "engine/base/FirstUse.h"
#include "engine/base/Text.h"

namespace Vrumble::ScoreSystem {

DEFINE_TYPE(ScoreTypeSettings, BASES(ScriptableSettings<ScoreTypeSettings>) FIELDS(categories))

ScoreType& ScoreType::SerializedST::ToScoreType(std::int32_t id, const std::string& prefix, std::int32_t order,
                                                Options baseOptions) const {
    // Quests and sheets point to kinds also when the catalogue has others.
    static FirstUse<std::vector<std::unique_ptr<ScoreType>>> everMade;
    // The list holds pointers, so when it grows, references handed out before stay valid.
    ScoreType& type = *everMade->emplace_back(std::make_unique<ScoreType>(id, name, prefix, order));
    return type.Configure(overrideOptions ? options : baseOptions).SetLocationNames(locations.value);
}

std::vector<ScoreType*> ScoreType::Category::GetTypes(std::int32_t idOrder) const {
    std::vector<ScoreType*> result;
    // The size is read before the new type is added, so ids run 0, 1, 2 and begin again at 0 in
    // the next category.
    for (const SerializedST& type : types)
        result.push_back(&type.ToScoreType(std::int32_t(result.size()), name, idOrder, options));
    return result;
}

std::int64_t ScoreType::Category::GetValidityToken() const {
    return std::int32_t(HashText(name)) + std::int64_t(types.size());
}

std::vector<ScoreType*> ScoreTypeSettings::GetAll() const {
    std::vector<ScoreType*> all;
    std::int32_t order = 0;
    // The step is added before the call: the first category gets order 100, the second 200.
    for (const ScoreType::Category& category : categories)
        for (ScoreType* type : category.GetTypes(order += kCategoryOrderStep)) all.push_back(type);
    return all;
}

void ScoreTypeSettings::ValidateCategories() {
    for (ScoreType::Category& category : categories)
        for (ScoreType::SerializedST& type : category.types) type.categoryName = category.name;
}

std::int64_t ScoreTypeSettings::GetValidityToken() const {
    std::int64_t token = 0;
    for (const ScoreType::Category& category : categories) token += 100 * category.GetValidityToken();
    return token;
}

}  // namespace Vrumble::ScoreSystem
