#include "vehicles/view/SimplePhysicalEntityView.h"

#include "engine/scene/SceneObject.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble {

DEFINE_TYPE(SimplePhysicalEntityView, BASES(Component) FIELDS(onCrash))

std::vector<Renderer*> SimplePhysicalEntityView::Renderers() const {
    return Owner().GetAllInChildren<Renderer>();
}

bool SimplePhysicalEntityView::IsVisible() const {
    const Renderer* first = GetInChildren<Renderer>();
    return first && first->IsVisible();
}

void SimplePhysicalEntityView::Connect(VehiclePhysicalModel& model) {
    GetTransform().SetParent(&model.GetTransform());
}

void SimplePhysicalEntityView::OnCrash(const DamageSource&) {
    if (IsVisible()) onCrash.Invoke();
}

}  // namespace Vrumble
