#pragma once

#include "world/locations/Location.h"
#include "world/locations/LocationGenerateSettings.h"

namespace Vrumble {

class PrecreatedSectorCluster;

/// A location that is one area, built by a designer.
class PreCreatedLocation final : public Location {
    DECLARE_TYPE(PreCreatedLocation)
public:
    std::unique_ptr<IMapGeneratingProcessor> GetProcessor() const override;

private:
    Handle<PrecreatedSectorCluster> sectorCluster;  ///< on the template of the area
    LocationGenerateSettings generateSettings;
};

}  // namespace Vrumble
