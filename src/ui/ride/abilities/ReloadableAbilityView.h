#pragma once

#include <vector>

#include "core/effects/IReloadableStateListener.h"
#include "engine/scene/Handle.h"
#include "ui/ride/abilities/ButtonedAbilityView.h"

namespace Engine {
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class Progressbar;
class ReloadableAbility;

/// A button with a bar, which runs out while the ability is active and fills while it reloads.
class ReloadableAbilityView final : public ButtonedAbilityView, public IReloadableStateListener {
    DECLARE_TYPE(ReloadableAbilityView)
public:
    void OnActivate() override { UpdateView(); }
    void OnReloadEnd() override { UpdateView(); }
    void ShowProgress(float fraction) const;

protected:
    bool IsAbilityValid() const override { return Reloadable(); }
    void Entry() override;
    void UpdateView() override;
    void OnFrame() override;

private:
    ReloadableAbility* Reloadable() const;

    Handle<Progressbar> progressbar;
    std::vector<Handle<SceneObject>> readyStateObjects;
};

}  // namespace Vrumble
