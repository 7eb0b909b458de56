#include "vehicles/VehicleRepresentation.h"

namespace Vrumble {

void VehicleRepresentation::EnablePhysics() const {
    if (!physicalModel || !physicalModel->GetBody() || physicalModel->HasPhysics()) return;
    if (view) view->Connect(*physicalModel);
    physicalModel->SetPhysics(true);
}

void VehicleRepresentation::DisablePhysics() const {
    if (!physicalModel || !physicalModel->GetBody()) return;
    if (view) view->Disconnect();
    physicalModel->SetPhysics(false);
}

}  // namespace Vrumble
