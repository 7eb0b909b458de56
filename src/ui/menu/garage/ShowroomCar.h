#pragma once

#include <optional>
#include <string>

#include "core/graphics/MaterialsChanger.h"
#include "core/lifetime/DisposableBehaviour.h"
#include "engine/events/Disposable.h"
#include "vehicles/catalogue/skins/PlayableVehicleRepresentation.h"

namespace Engine {
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class IVehicleView;
class PlayableArcadeCarAsset;

/// The holder of a car in the garage. The car is its first child; it keeps its parts and its look whatever it wears.
class ShowroomCar final : public DisposableBehaviour {
    DECLARE_TYPE(ShowroomCar)
public:
    /// Builds the car, which comes to rest on the ground below it.
    void Init(const PlayableArcadeCarAsset& car);

    const PlayableArcadeCarAsset& Car() const { return representation->Car(); }
    std::string ModelName() const;
    bool IsOpened() const;
    /// Null when the car is gone.
    IVehicleView* GetView() const { return representation->Representation().view; }

    /// Does nothing for the skin that it wears.
    void Wear(const SceneObject& skin);
    /// Takes off a skin that was only tried on.
    void WearLastSkin();
    /// Shows the parts of the level that the car has in the garage.
    void ShowLevel() const;
    /// Replaces the car's look.
    void SetLook(const MaterialsChanger& changer);
    /// Puts the car back above the holder's middle.
    void Recentre() const;

private:
    void AffectMaterials();

    std::optional<PlayableVehicleRepresentation> representation;
    std::optional<MaterialsChanger> look;
    DisposableSet materialChanges;
};

}  // namespace Vrumble
