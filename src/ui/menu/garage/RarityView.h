#pragma once

#include "engine/events/Disposable.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "ui/framework/lists/BaseUIItem.h"

namespace Engine {
class Button;
class Graphic;
class RectTransform;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class Rarity;
class TextGUI;

/// A tab above the row of cars. The content of the selected one slides aside.
class RarityView final : public SelectableUIItem {
    DECLARE_TYPE(RarityView)
public:
    /// Null for the tab of the player's own cars.
    Rarity* GetRarity() const { return rarity; }
    void SetRarity(Rarity* value);

protected:
    void OnCreate() override;
    void OnSelect() override { Moving(xDefaultPosition + xShift); }
    void OnDeselect() override { Moving(xDefaultPosition); }

private:
    void Moving(float x);
    void ShowChosen(bool isChosen) const;

    Handle<Button> button;
    Handle<TextGUI> text;
    Handle<Graphic> background;  ///< has the rarity's colour
    Handle<RectTransform> content;
    float xShift = 100;              ///< units
    float animationTime = 0.7f;      ///< seconds
    Handle<SceneObject> chosenFace;  ///< seen while it is selected; may be missing
    Color chosenText = Color::White();

    Handle<Rarity> rarity;
    float xDefaultPosition = 0;
    Disposable moving;
};

}  // namespace Vrumble
