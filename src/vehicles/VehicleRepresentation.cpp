/*
 * Puts a vehicle's body and its view into the world, changes the view, and switches physics on and
 * off. The body is the root: the view is copied in under its transform, and `GetTransform` returns
 * null once the body is gone, which `IsValid` and `Destroy` build on. The model and view are held
 * by handles, so the const methods still change the objects in the scene.
 */
#include "vehicles/VehicleRepresentation.h"

#include "core/base/ImpossibleStateException.h"
#include "engine/base/Error.h"
#include "engine/physics/Body.h"
#include "vehicles/damage/DamageableRegistry.h"

namespace Vrumble {

VehicleRepresentation VehicleRepresentation::Create(const std::string& modelName, const SceneObject* physicalModel,
                                                    const SceneObject* skin, const Placement& place) {
    // Both templates are checked before anything is copied, so a failure leaves no half-made
    // vehicle in the scene.
    if (!physicalModel || !physicalModel->Get<VehiclePhysicalModel>() || !skin || !skin->Get<IVehicleView>())
        throw ImpossibleStateException("INVALID REPRESENTATION of " + modelName);
    SceneObject& body = *Instantiate(*physicalModel, place);
    VehicleRepresentation result{modelName, body.Get<VehiclePhysicalModel>()};
    result.RecreateView(*skin);
    return result;
}

bool VehicleRepresentation::IsValid() const {
    return GetTransform() && view;
}

Transform* VehicleRepresentation::GetTransform() const {
    const Body* body = physicalModel ? physicalModel->GetBody() : nullptr;
    return body ? &body->GetTransform() : nullptr;
}

void VehicleRepresentation::RecreateView(const SceneObject& skin) {
    if (!skin.Get<IVehicleView>()) throw ArgumentError("\"" + skin.Name() + "\" is no skin of a vehicle");
    SceneObject& visible = *Instantiate(skin, GetTransform());
    visible.SetName(skin.Name());
    physicalModel->SetName(modelName + " - " + skin.Name());
    // The old view goes with its whole object, and before the new one connects. On the first call,
    // from `Create`, there is none.
    if (const auto* old = dynamic_cast<const Component*>(view.Get())) DestroyNow(&old->Owner());
    Reskin(*visible.Get<IVehicleView>());
}

void VehicleRepresentation::Reskin(IVehicleView& newView) {
    view = &newView;
    view->Connect(*physicalModel);
}

void VehicleRepresentation::EnablePhysics() const {
    // Leaving early when physics is on also spares the view a second `Connect`.
    if (!physicalModel || !physicalModel->GetBody() || physicalModel->HasPhysics()) return;
    // `DisablePhysics` disconnected the view, so it has to be joined to the model again.
    if (view) view->Connect(*physicalModel);
    physicalModel->SetPhysics(true);
}

void VehicleRepresentation::DisablePhysics() const {
    if (!physicalModel || !physicalModel->GetBody()) return;
    if (view) view->Disconnect();
    physicalModel->SetPhysics(false);
}

bool VehicleRepresentation::Destroy() const {
    const Transform* place = GetTransform();
    if (!place) return false;
    // Must come before the destruction, as it needs the body to find the entry.
    DamageableRegistry::Unregister(*physicalModel->GetBody());
    // Qualified because the member of the same name hides the free function.
    Vrumble::Destroy(&place->Owner());
    return true;
}

}  // namespace Vrumble
