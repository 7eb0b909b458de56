/*
 * Answers what an endless district is made of in a given game mode, and makes the processor that
 * builds it. Data and variants are looked up by the name of the mode's asset, each in its own
 * list, with the location's usual data or the location itself as the fallback. Score types are
 * gathered separately and kept.
 */
#include "world/locations/GeneratableLocation.h"

#include <algorithm>

#include "app/ride/RideChoice.h"
#include "scoring/types/ScoreType.h"
#include "world/map/InfMapGeneratingProcessor.h"

namespace Vrumble {

using ScoreSystem::ScoreType;

DEFINE_TYPE(GeneratableLocation,
            BASES(Location) FIELDS(data, modeSpecificVariants, modeSpecific, useCustomConfig, customConfig))

const LocationData& GeneratableLocation::GetDataForCurrentGamemode() const {
    return GetForGamemode(RideChoice::Current().mode());
}

const LocationData& GeneratableLocation::GetForGamemode(const Asset* mode) const {
    if (!mode) return data;
    // Searches backwards, so of two entries for one mode the later one is taken.
    const auto own = std::find_if(modeSpecific.rbegin(), modeSpecific.rend(),
                                  [&](const auto& entry) { return entry.modeName == mode->Name(); });
    return own == modeSpecific.rend() ? data : own->data;
}

bool GeneratableLocation::TryGetLocationVariant(const Asset* gameMode, Location*& location) const {
    const auto own = std::ranges::find_if(modeSpecificVariants, [&](const ModeSpecificLocation& entry) {
        return gameMode && entry.modeName == gameMode->Name();
    });
    // The output is written in either case, null on failure. An entry without a location ends the
    // search as well, even if a later one for the same mode has a location.
    location = own == modeSpecificVariants.end() ? nullptr : own->location.Get();
    return location != nullptr;
}

bool GeneratableLocation::UsesCustomConfig(MapGeneratingConfig& custom) const {
    custom = customConfig;
    return useCustomConfig;
}

std::unique_ptr<IMapGeneratingProcessor> GeneratableLocation::GetProcessor() const {
    Location* variant = nullptr;
    // The variant answers for itself and, being able to have variants too, may pass the request
    // on. Such a chain must not lead back here.
    if (TryGetLocationVariant(RideChoice::Current().mode(), variant)) return variant->GetProcessor();
    return std::make_unique<InfMapGeneratingProcessor>(*this);
}

const std::vector<ScoreType*>& GeneratableLocation::AvailableScoreTypes() {
    // The flag, not an empty list, tells whether the search was made, so a location without score
    // types is not searched again.
    if (!scoreTypesKnown) InitScoreTypes();
    return availableScoreTypes;
}

void GeneratableLocation::InitScoreTypes() {
    availableScoreTypes = GetAllTypesForLocation(Name());
    scoreTypesKnown = true;
}

std::vector<ScoreType*> GeneratableLocation::GetAllTypesForLocation(std::string_view name) {
    std::vector<ScoreType*> types;
    for (const auto& [fullName, type] : ScoreType::NamedAllDict())
        if (type->IsAvailableAtLocation(name)) types.push_back(type);
    return types;
}

}  // namespace Vrumble
