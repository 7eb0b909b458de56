/*
 * Builds wheelless vehicles from a pair of scene templates plus the asset's own hull and engine
 * stats. CreateVehicle does the whole assembly, and the derived assets only decide through
 * GetTemplates which pair it uses.
 */
#include "ride/police/PhysicalEntityAsset.h"

#include "core/collections/RandomItem.h"
#include "vehicles/SimplePhysicalEntityController.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(BasePhysicalEntityAsset, BASES(VehicleAsset) FIELDS(hullStats, engineStats, metadata))
DEFINE_TYPE(PhysicalEntityAsset, BASES(BasePhysicalEntityAsset) FIELD_AS("physicalModel", templates.physicalModel)
                                     FIELD_AS("view", templates.view))
DEFINE_TYPE(RandomPhysicalEntityAsset, BASES(BasePhysicalEntityAsset) FIELDS(variants))

VehicleController& BasePhysicalEntityAsset::CreateVehicle(const VehicleCreatingArgs& args) const {
    // Asked once and kept, because a random asset may answer differently each time, and body and
    // view must come from the same pair.
    const VehicleTemplatePair& templates = GetTemplates();
    auto representation =
        VehicleRepresentation::Create(ModelName(), templates.physicalModel, templates.view, args.place);
    // Taken before the representation is moved into the arguments below, as the engine is built
    // after that move and still needs the model.
    VehiclePhysicalModel& model = *representation.physicalModel;
    return VehicleController::Create<SimplePhysicalEntityController>(
        {.representation = std::move(representation),
         .hull = std::make_unique<SimpleHull>(hullStats),
         .engine = std::make_unique<SimplePhysicsEngine>(engineStats, model)});
}

const VehicleTemplatePair& RandomPhysicalEntityAsset::GetRandomPair() const {
    return GetRandomItem(variants);
}

}  // namespace Vrumble
