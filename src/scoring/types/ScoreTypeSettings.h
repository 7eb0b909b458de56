#pragma once

#include <string>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble::ScoreSystem {

struct ScoreType::LocationsContainer {
    REFLECT_RECORD(LocationsContainer, FIELDS(value))

    std::vector<LocationName> value;
};

/// A kind of score as a designer writes it.
struct ScoreType::SerializedST {
    REFLECT_RECORD(SerializedST,
                   FIELDS(name, options, overrideOptions, step, overrideBaseStep, categoryName, locations))

    std::string name;  ///< within its category
    Options options = Options::Inner;
    bool overrideOptions = false;  ///< has the options above, not those of its category
    std::int32_t step = 0;         ///< a note of the designers, like the next one
    bool overrideBaseStep = false;
    std::string categoryName;  ///< written by `ValidateCategories`
    LocationsContainer locations;

    /// Makes a new score type from this record.
    ScoreType& ToScoreType(std::int32_t id, const std::string& prefix, std::int32_t order, Options baseOptions) const;
};

/// Kinds of score that belong together. Its name is the prefix of theirs.
struct ScoreType::Category {
    REFLECT_RECORD(Category, FIELDS(name, options, baseStep, types))

    std::string name;
    Options options = Options::Inner;
    std::int32_t baseStep = 0;  ///< a note of the designers
    std::vector<SerializedST> types;

    /// New ones, numbered from 0.
    std::vector<ScoreType*> GetTypes(std::int32_t idOrder) const;
    /// Changes with the name and with the number of kinds.
    std::int64_t GetValidityToken() const;
};

/// What the designers count besides the built-in kinds.
class ScoreTypeSettings : public ScriptableSettings<ScoreTypeSettings> {
    DECLARE_TYPE(ScoreTypeSettings)

public:
    /// The difference between the orders of two categories.
    static constexpr std::int32_t kCategoryOrderStep = 100;

    /// New kinds from all categories.
    std::vector<ScoreType*> GetAll() const;

    /// Writes the category's name into each of its kinds.
    void ValidateCategories();
    /// Tells the editor whether a category has changed.
    std::int64_t GetValidityToken() const;

    std::vector<ScoreType::Category> categories;
};

}  // namespace Vrumble::ScoreSystem
