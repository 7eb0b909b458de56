#pragma once

#include <vector>

#include "engine/scene/Handle.h"
#include "ride/police/CopAIMetadata.h"
#include "vehicles/catalogue/assets/VehicleAsset.h"
#include "vehicles/driving/SimplePhysicsEngine.h"
#include "vehicles/stats/HullStats.h"

namespace Vrumble {

/// A body and what is seen of it, made for each other.
struct VehicleTemplatePair {
    REFLECT_RECORD(VehicleTemplatePair, FIELDS(physicalModel, view))

    Handle<SceneObject> physicalModel;  ///< template with a VehiclePhysicalModel
    Handle<SceneObject> view;           ///< template with a view, such as SimplePhysicalEntityView
};

/// Anything without wheels that hunts the player like the police do.
class BasePhysicalEntityAsset : public VehicleAsset {
    DECLARE_TYPE(BasePhysicalEntityAsset)
public:
    const CopAIMetadata* CopMetadata() const override { return &metadata; }
    VehicleController& CreateVehicle(const VehicleCreatingArgs& args) const override;

protected:
    BasePhysicalEntityAsset() = default;

    /// Asked once for each vehicle.
    virtual const VehicleTemplatePair& GetTemplates() const = 0;

private:
    HullStats hullStats;
    SimplePhysicsEngine::EngineStats engineStats;
    CopAIMetadata metadata;
};

/// A physical entity with one fixed view.
class PhysicalEntityAsset final : public BasePhysicalEntityAsset {
    DECLARE_TYPE(PhysicalEntityAsset)
protected:
    const VehicleTemplatePair& GetTemplates() const override { return templates; }

private:
    VehicleTemplatePair templates;
};

/// Each is one of several, by chance. There has to be one at least.
class RandomPhysicalEntityAsset final : public BasePhysicalEntityAsset {
    DECLARE_TYPE(RandomPhysicalEntityAsset)
public:
    const VehicleTemplatePair& GetRandomPair() const;

protected:
    const VehicleTemplatePair& GetTemplates() const override { return GetRandomPair(); }

private:
    std::vector<VehicleTemplatePair> variants;
};

}  // namespace Vrumble
