#pragma once

#include "ride/police/CopAIMetadata.h"
#include "vehicles/catalogue/assets/ArcadeCarAsset.h"

namespace Vrumble {

/// A car that drives by itself: the police, and whoever else is on the road.
class ArcadeCopAsset final : public ArcadeCarAsset {
    DECLARE_TYPE(ArcadeCopAsset)
public:
    const CopAIMetadata* CopMetadata() const override { return &metadata; }
    /// A police car has only one skin.
    SceneObject* GetSkin(std::string_view) const override { return defaultView; }

private:
    Handle<SceneObject> defaultView;
    CopAIMetadata metadata;
};

}  // namespace Vrumble
