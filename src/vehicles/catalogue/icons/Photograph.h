#pragma once

#include <string>
#include <string_view>

#include "core/graphics/MaterialsChanger.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/TextureFormat.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"
#include "vehicles/catalogue/icons/PhotoArgs.h"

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

    /// In its first skin when there is no other one.
    Sprite* CreateIcon(const PlayableArcadeCarAsset& car, const SceneObject* skin, bool fog, bool outline) const;
    Sprite* CreateSkinIcon(const PlayableArcadeCarAsset& car, std::string_view skinName) const;
    /// An icon of the car in the style of a blueprint.
    Sprite* CreateBlueprintIcon(const PlayableArcadeCarAsset& car) const;

    Sprite* CreateSprite(const PhotoArgs& args) const;
    /// The car alone, as large as fits, on clear ground. Empty without a display.
    Image MakePhoto(const PhotoArgs& args) const;

private:
    Sprite* Print(Image picture, const std::string& name) const;

    int size = 256;  ///< pixels along each side
    TextureFormat format = TextureFormat::Rgba32;
    MaterialsChanger carMaterialSettings;  ///< how the car differs from itself in a ride
    float margin = 0.05f;                  ///< of the picture, left free at each side
    float outlineWidth = 0.02f;            ///< of the picture
    Color outlineColor = Color::White();
    Color fogColor{1, 1, 1, 0.5f};  ///< at the bottom
    Handle<Sprite> newSkinLabel;
    Color blueprintPaper{0.18f, 0.5f, 0.88f};
    Color blueprintInk = Color::White();
};

}  // namespace Vrumble
