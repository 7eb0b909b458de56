/*
 * Shows one skin as a tile. OnAssign sets the parts from the data and clears the selection, while
 * SetSelected and OnSkinPurchased change the tile later without a new assignment. A click is
 * passed on with the tile itself, so that the listener can read its data.
 */
#include "ui/menu/workshop/CarSkinItemView.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/icons/LabeledIcon.h"

namespace Vrumble {

DEFINE_TYPE(CarSkinItemView,
            BASES(View<SkinViewData>) FIELDS(_normalFrame, _selectedFrame, _textureColors, _colorsBlock, _color1,
                                             _color2, _hasSkin, _skinPrice, _button, _lockImage, _lockText))

void CarSkinItemView::OnInit() {
    AddToThis(_button->Clicked().Add([this] { clicked.Raise(*this); }));
}

void CarSkinItemView::OnAssign(const SkinViewData& skin) {
    _button->Owner().SetActive(!skin.IsFake);
    _lockImage->SetActive(skin.IsFake);
    _lockText->SetActive(skin.IsFake);
    // A tile without a price counts as owned, except a fake one, which has no price either.
    _hasSkin->SetActive(!skin.IsFake && !skin.Price);
    _skinPrice->Owner().SetActive(skin.Price != nullptr);
    if (skin.Price) _skinPrice->Show(*skin.Price);

    Sprite* picture = skin.DisplayInfo.alternativeIcon;
    _textureColors->Owner().SetActive(picture != nullptr);
    _textureColors->SetSprite(picture);
    _colorsBlock->SetActive(!picture);
    _color1->SetColor(skin.DisplayInfo.first);
    _color2->SetColor(skin.DisplayInfo.second);
    // Tiles are reused for other cars, and this one may still carry the frame of its last skin.
    SetSelected(false);
}

void CarSkinItemView::SetSelected(bool value) const {
    _normalFrame->SetActive(!value);
    _selectedFrame->SetActive(value);
}

void CarSkinItemView::OnSkinPurchased() const {
    _skinPrice->Owner().SetActive(false);
    _hasSkin->SetActive(true);
}

}  // namespace Vrumble
