#pragma once

#include <optional>
#include <string>

#include "core/sound/SoundActivator.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/menu/workshop/ControllableRotator.h"
#include "ui/menu/workshop/IWorkshopView.h"
#include "vehicles/catalogue/skins/SkinCollection.h"

namespace Engine {
class Transform;
}  // namespace Engine

namespace Vrumble {

class PlayableArcadeCarAsset;
class SkinTransaction;
struct SkinData;

/// What both workshops do: they turn their car, walk through its skins, and select or sell them.
class WorkshopWindow : public NavigableWindow, public IWorkshopView {
    DECLARE_TYPE(WorkshopWindow)
public:
    const PlayableArcadeCarAsset* Data() const final { return currentCar; }
    Event<const SkinData&>& SkinChanged() final { return skinChanged; }
    void SetCarHolder(Transform& holder) final { rotator.SetTarget(holder); }

protected:
    WorkshopWindow() = default;

    /// Who overrides these calls them first.
    void OnHide() override;
    void OnDisposing() override;

    /// Shows the car in its first skin, with a new walker.
    void SetCar(const PlayableArcadeCarAsset& car);
    std::string ModelName() const;
    SkinCollection::Walker& SkinWalker() { return *skinWalker; }
    /// Walks to the skin of that name, or to the first one, and shows it.
    void SetSkin(const std::string& name);
    /// Tells of the skin that the walker has come to.
    void ShowSkin();
    /// Whether the player has the walker's skin. The first one comes with the car.
    bool HasSkin() const;
    /// Whether the car rides with the walker's skin.
    bool IsCurrentSkin() const;
    /// Selects the walker's skin, after buying it if need be.
    void ClaimReskin();

    virtual void ActualizeSkinButton() = 0;
    virtual void OnSkinPurchased() {}

private:
    void SelectSkin(const std::string& name);
    void OnSkinTransaction(const SkinTransaction& deal, bool isPaid);

    ControllableRotator rotator;
    SoundActivator selectSkinSound;
    SoundActivator buySkinSound;

    Handle<const PlayableArcadeCarAsset> currentCar;
    std::optional<SkinCollection::Walker> skinWalker;
    Event<const SkinData&> skinChanged;
};

}  // namespace Vrumble
