/*
 * Gives a vehicle without wheels its looks: it finds the renderers, hangs itself below the
 * physical model and passes a crash on to an event. `Connect` must come before `RemoveAfter`,
 * which searches the parents for that model.
 */
#include "vehicles/view/SimplePhysicalEntityView.h"

#include "engine/scene/SceneObject.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble {

DEFINE_TYPE(SimplePhysicalEntityView, BASES(Component) FIELDS(renderers, onCrash) CALLS(RemoveAfter))

std::vector<Renderer*> SimplePhysicalEntityView::Renderers() const {
    // The search happens just for an empty list. If renderers were set but are all gone, the
    // result is empty.
    if (renderers.empty()) return Owner().GetAllInChildren<Renderer>();
    std::vector<Renderer*> alive(renderers.begin(), renderers.end());
    std::erase(alive, nullptr);
    return alive;
}

bool SimplePhysicalEntityView::IsVisible() const {
    // The first renderer alone decides, even if others are in view.
    const Renderer* first = renderers.empty() ? GetInChildren<Renderer>() : renderers.front().Get();
    return first && first->IsVisible();
}

void SimplePhysicalEntityView::Connect(VehiclePhysicalModel& model) {
    GetTransform().SetParent(&model.GetTransform());
}

void SimplePhysicalEntityView::RemoveAfter(float seconds) {
    // Destroys the model's object, with this view below it; outside a model nothing happens.
    if (auto* model = GetInParents<VehiclePhysicalModel>()) DestroyAfter(&model->Owner(), seconds);
}

void SimplePhysicalEntityView::OnCrash(const DamageSource&) {
    if (IsVisible()) onCrash.Invoke();
}

}  // namespace Vrumble
