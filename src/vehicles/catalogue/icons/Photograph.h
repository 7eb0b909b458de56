#pragma once

#include <string>
#include <string_view>

#include "core/graphics/MaterialsChanger.h"
#include "engine/graphics/Image.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"
#include "vehicles/catalogue/icons/PhotoArgs.h"
#include "vehicles/catalogue/icons/RenderTextureSettings.h"

namespace Vrumble {

class PlayableArcadeCarAsset;

/// Makes the icons of cars: each is a picture of the car itself. It sits on the template of the small scene that they
/// are taken in, and works from there. Every call draws anew and makes a sprite of its own, which belongs to the
/// caller; `VehicleDataExtensions` keeps those that screens ask for. All are null without a display.
class Photograph final : public Component {
    DECLARE_TYPE(Photograph)
public:
    /// Null when the settings name none.
    static const Photograph* Instance();

    /// Photographs the car in its first skin when there is no other one. Only another one gets the label.
    Sprite* CreateIcon(const PlayableArcadeCarAsset& car, const SceneObject* skin, bool fog, bool outline,
                       LabelType label = LabelType::NewSkin) const;
    Sprite* CreateSkinIcon(const PlayableArcadeCarAsset& car, std::string_view skinName) const;
    /// An icon of the car in the style of a blueprint.
    Sprite* CreateBlueprintIcon(const PlayableArcadeCarAsset& car) const;

    /// Makes a photograph with the fog, outline and label that the arguments ask for.
    Sprite* CreateSprite(const PhotoArgs& args) const;
    Sprite* CreateBlueprintIcon(const PhotoArgs& args) const;
    /// The photo as it was taken.
    Sprite* MakeSpritePhoto(const PhotoArgs& args) const;
    /// The car alone, on clear ground. Empty without a display.
    Image MakePhoto(const PhotoArgs& args) const;

    /// Where the car has to stand for its front end to be at the place for objects.
    static Vector3 GetLocalPhotoPositionAtForward(const PlayableArcadeCarAsset& car);
    /// A place half the car's length behind the place for objects.
    static Vector3 GetLocalPhotoPositionAtCenter(const PlayableArcadeCarAsset& car);

private:
    Sprite* Print(Image picture, const std::string& name) const;
    /// Null for none.
    const Sprite* GetLabel(LabelType type) const;

    Handle<RenderEnvironment> defaultRenderEnvironment;        ///< lends its camera to those without one
    Handle<RenderEnvironment> defaultCenterRenderEnvironment;  ///< for icons of cars that name none
    RenderTextureSettings renderTextureSettings;               ///< of the photo and of the finished icon
    MaterialsChanger carMaterialSettings;                      ///< how the car differs from itself in a ride
    float outlineWidth = 0.02f;                                ///< of the picture
    Color outlineColor = Color::White();
    Color fogColor{1, 1, 1, 0.5f};  ///< at the bottom
    // Labels stand in the corner of a photograph, a third as large as they are.
    Handle<Sprite> newCarLabel;
    Handle<Sprite> newSkinLabel;
    Color blueprintPaper{0.18f, 0.5f, 0.88f};
    Color blueprintInk = Color::White();
};

}  // namespace Vrumble
