/*
 * Lends health bars to cars and pools them for reuse. Register records a bar under the id of the
 * car's body; the leash removes that record on a crash, and the bar's own HostDestroyed event
 * brings it back through ReturnToPool. Bars taken directly with GetFreePresenter come back the
 * same way, without a record.
 */
#include "ui/ride/health/IntegrityPresentorProvider.h"

#include <algorithm>

#include "engine/base/Format.h"
#include "engine/physics/Body.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "ui/ride/health/CarIntegrityPresenter.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(IntegrityPresentorProvider, BASES(Component) FIELDS(presenterTemplate, presentorsContainer))

namespace {

constinit Handle<IntegrityPresentorProvider> instance;

}  // namespace

Handle<IntegrityPresentorProvider> IntegrityPresentorProvider::Instance() {
    return instance;
}

void IntegrityPresentorProvider::OnCreate() {
    instance = this;
}

IntegrityPresentorProvider::PresenterWithLeash IntegrityPresentorProvider::Register(VehicleController& owner) {
    if (!CarExtensions::IsInGame(&owner)) return {};
    const Body& body = *owner.GetBody();
    PresenterWithLeash known;
    if (TryGetRegisteredPresenter(body, known)) {
        Console::Error(Format("integrity presenter already exists for {0} ({1})", owner.ModelName(), body.Name()));
        return known;
    }
    CarIntegrityPresenter& presenter = GetFreePresenter();
    // Before the bar listens itself: when that gives it back, the car has none any more.
    const Disposable leash = owner.Crashed().Subscribe(
        [itself = Handle<IntegrityPresentorProvider>(this), id = body.Id()](const DamageSource&) {
            if (itself) itself->registry.erase(id);
        });
    presenter.Init(owner);
    return registry[body.Id()] = {&presenter, leash};
}

bool IntegrityPresentorProvider::TryGetRegisteredPresenter(const Body& owner, PresenterWithLeash& pwl) const {
    const auto found = registry.find(owner.Id());
    // A record whose bar has been destroyed counts as none, so Register may replace it.
    if (found == registry.end() || !found->second.presenter) return false;
    pwl = found->second;
    return true;
}

void IntegrityPresentorProvider::UnleashPresenter(VehicleController& vehicle) {
    PresenterWithLeash pwl;
    if (!vehicle.GetBody() || !TryGetRegisteredPresenter(*vehicle.GetBody(), pwl)) return;
    // pwl is a copy, so the bar is still at hand after the erase. The leash is cut first, or the
    // car would keep a listener from each registration.
    pwl.leash.Dispose();
    registry.erase(vehicle.GetBody()->Id());
    ReturnToPool(*pwl.presenter);
}

CarIntegrityPresenter& IntegrityPresentorProvider::GetFreePresenter() {
    if (!freePresenters.empty()) {
        CarIntegrityPresenter& free = *freePresenters.front();
        freePresenters.erase(freePresenters.begin());
        return free;
    }
    CarIntegrityPresenter& made = *Instantiate(*presenterTemplate, presentorsContainer.Get());
    // Subscribed once, when the bar is made. Reused bars keep it, so subscribing on each loan
    // would pile up returns.
    made.HostDestroyed().Subscribe([&made] { ReturnToPool(made); }).KeepForever();
    return made;
}

void IntegrityPresentorProvider::ReturnToPool(CarIntegrityPresenter& presenter) {
    if (!instance) return;
    presenter.StopUpdate();
    // Searched by bar, since the car and its body may be gone by now.
    std::erase_if(instance->registry, [&](const auto& entry) { return entry.second.presenter == &presenter; });
    auto& free = instance->freePresenters;
    // A bar may be returned more than once; listed twice, it would be lent to two cars.
    if (!std::ranges::count(free, presenter.Id(), &Handle<CarIntegrityPresenter>::Id)) free.push_back(&presenter);
}

}  // namespace Vrumble
