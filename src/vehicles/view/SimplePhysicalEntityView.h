#pragma once

#include <vector>

#include "engine/events/EventList.h"
#include "engine/graphics/Renderer.h"
#include "engine/scene/Handle.h"
#include "vehicles/IVehicleView.h"

namespace Vrumble {

/// Something without wheels that drives or flies about. What happens when it is wrecked is the designer's.
class SimplePhysicalEntityView final : public Component, public IVehicleView {
    DECLARE_TYPE(SimplePhysicalEntityView)
public:
    std::string SkinName() const override { return Name(); }
    std::vector<Renderer*> Renderers() const override;
    bool IsVisible() const;

    void Connect(VehiclePhysicalModel& model) override;
    void Disconnect() override {}
    /// Tells only when somebody sees it.
    void OnCrash(const DamageSource& source) override;
    /// Takes the whole vehicle away, sooner than wrecks usually go.
    void RemoveAfter(float seconds);

private:
    std::vector<Handle<Renderer>> renderers;  ///< all on and below its object when none are set
    EventList<> onCrash;
};

}  // namespace Vrumble
