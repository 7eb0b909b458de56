#include "vehicles/view/SimplePhysicalEntityView.h"

#include "engine/scene/SceneObject.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble {

DEFINE_TYPE(SimplePhysicalEntityView, BASES(Component) FIELDS(onCrash) CALLS(RemoveAfter))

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

void SimplePhysicalEntityView::RemoveAfter(float seconds) {
    if (auto* model = GetInParents<VehiclePhysicalModel>()) DestroyAfter(&model->Owner(), seconds);
}

void SimplePhysicalEntityView::OnCrash(const DamageSource&) {
    if (IsVisible()) onCrash.Invoke();
}

}  // namespace Vrumble
