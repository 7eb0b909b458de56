#pragma once

#include <functional>
#include <initializer_list>
#include <string>

#include "core/localization/LocalizableString.h"
#include "engine/assets/Asset.h"
#include "engine/math/Color.h"

namespace Vrumble {

/// How rare a car is. The asset's name is what data calls it; players read another one.
class Rarity final : public Asset {
    DECLARE_TYPE(Rarity)

public:
    class Comparer;

    std::string DisplayName() const { return localizableName; }
    /// What players call all cars of this rarity together.
    std::string GroupName() const { return localizableGroupName; }
    Color GetColor() const { return color; }
    /// The rarity's place among all, the lowest first.
    int RarityId() const;
    void InitId(int value) { id = value; }

private:
    LocalizableString localizableName;
    LocalizableString localizableGroupName;
    Color color{0, 1, 0};
    int id = 0;
};

/// Answers below, at or above 0.
class Rarity::Comparer {
public:
    using Comparison = int (*)(const Rarity* x, const Rarity* y);

    /// Sorts from the lowest to the highest, a missing one before all.
    static int ById(const Rarity* x, const Rarity* y) {
        return Combined(x, y, {&ByExistance, &ById_Internal, &ByName_Internal});
    }
    /// The first answer that isn't 0. Once one of them is missing, the later comparisons have nothing to say.
    static int Combined(const Rarity* x, const Rarity* y, std::initializer_list<Comparison> comparisons);
    static int ByExistance(const Rarity* x, const Rarity* y) { return bool(x) - bool(y); }
    static int ById_Internal(const Rarity* x, const Rarity* y);
    static int ByName_Internal(const Rarity* x, const Rarity* y);
};

}  // namespace Vrumble
