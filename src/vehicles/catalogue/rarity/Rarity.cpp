/*
 * Orders rarities by a chain of comparisons, in which the first that isn't 0 decides; ids come
 * from the settings, names break ties.
 */
#include "vehicles/catalogue/rarity/Rarity.h"

#include "vehicles/catalogue/rarity/RaritySettings.h"

namespace Vrumble {

DEFINE_TYPE(Rarity, BASES(Asset) FIELDS(localizableName, localizableGroupName, color))

int Rarity::Comparer::Combined(const Rarity* x, const Rarity* y, std::initializer_list<Comparison> comparisons) {
    for (const Comparison compare : comparisons)
        if (const int order = compare(x, y)) return order;
    return 0;
}

int Rarity::RarityId() const {
    RaritySettings::Current();  // loading them numbers the rarities
    return id;
}

int Rarity::Comparer::ById_Internal(const Rarity* x, const Rarity* y) {
    // Gives -1, 0 or 1 without subtracting, so it can't overflow: ids 1 and 3 give 0 - 1 = -1.
    return x && y ? (x->RarityId() > y->RarityId()) - (x->RarityId() < y->RarityId()) : 0;
}

int Rarity::Comparer::ByName_Internal(const Rarity* x, const Rarity* y) {
    return x && y ? x->Name().compare(y->Name()) : 0;
}

}  // namespace Vrumble
