#pragma once

#include <string>

#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ui/framework/showables/IShowable.h"
#include "ui/framework/views/View.h"
#include "vehicles/catalogue/skins/SkinData.h"

namespace Engine {
class Button;
class Graphic;
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class IShowable;
class LabeledIcon;

/// What a tile of the skins window shows.
struct SkinViewData {
    std::string Name;
    SkinDisplayInfo DisplayInfo;
    Handle<const IShowable> Price;  ///< none for a skin that is owned or free
    bool IsFake = false;            ///< it only fills the row
};

/// A skin to try on: its two colours or its picture, and its price.
class CarSkinItemView final : public View<SkinViewData> {
    DECLARE_TYPE(CarSkinItemView)
public:
    Event<CarSkinItemView&>& Clicked() { return clicked; }
    void SetSelected(bool value) const;
    void OnSkinPurchased() const;

protected:
    void OnInit() override;
    void OnAssign(const SkinViewData& skin) override;

private:
    Handle<SceneObject> _normalFrame;
    Handle<SceneObject> _selectedFrame;
    Handle<SpriteImage> _textureColors;
    Handle<SceneObject> _colorsBlock;
    Handle<Graphic> _color1;
    Handle<Graphic> _color2;
    Handle<SceneObject> _hasSkin;
    Handle<LabeledIcon> _skinPrice;
    Handle<Button> _button;
    Handle<SceneObject> _lockImage;
    Handle<SceneObject> _lockText;

    Event<CarSkinItemView&> clicked;
};

}  // namespace Vrumble
