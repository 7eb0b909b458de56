#pragma once

#include "core/names/NameAnnotation.h"
#include "world/locations/Location.h"
#include "world/locations/LocationData.h"
#include "world/map/MapGeneratingConfig.h"

namespace Vrumble {

/// A district without end, put together from sectors. Each game mode can have its own.
class GeneratableLocation final : public Location {
    DECLARE_TYPE(GeneratableLocation)
public:
    /// The data for the game mode of the ride.
    const LocationData& Data() const { return GetDataForCurrentGamemode(); }
    const LocationData& GetDataForCurrentGamemode() const;
    /// The usual data when the mode is null or has none of its own.
    const LocationData& GetForGamemode(const Asset* mode) const;
    /// Finds another location that takes this one's place in that mode.
    bool TryGetLocationVariant(const Asset* gameMode, Location*& location) const;
    /// Hands the location's own configuration out in any case.
    bool UsesCustomConfig(MapGeneratingConfig& custom) const;

    std::unique_ptr<IMapGeneratingProcessor> GetProcessor() const override;

    const std::vector<ScoreSystem::ScoreType*>& AvailableScoreTypes() override;
    void InitScoreTypes() override;
    static std::vector<ScoreSystem::ScoreType*> GetAllTypesForLocation(std::string_view name);

private:
    struct ModeSpecificLocation {
        REFLECT_RECORD(ModeSpecificLocation, NAMED_FIELD(modeName, GamemodeNamePopup()) FIELDS(location))
        std::string modeName;  ///< of the mode's asset
        Handle<Location> location;
    };
    struct ModeSpecificLocationData {
        REFLECT_RECORD(ModeSpecificLocationData, NAMED_FIELD(modeName, GamemodeNamePopup()) FIELDS(data))
        std::string modeName;  ///< of the mode's asset
        LocationData data;
    };

    LocationData data;
    std::vector<ModeSpecificLocation> modeSpecificVariants;  ///< the first of a mode counts
    std::vector<ModeSpecificLocationData> modeSpecific;      ///< the last of a mode counts
    bool useCustomConfig = false;
    MapGeneratingConfig customConfig;

    std::vector<ScoreSystem::ScoreType*> availableScoreTypes;
    bool scoreTypesKnown = false;
};

}  // namespace Vrumble
