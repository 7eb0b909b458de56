#pragma once

#include <optional>

#include "engine/math/Color.h"
#include "engine/ui/UiPart.h"
#include "engine/ui/layout/LayoutPass.h"

namespace Engine {

class UiPen;

/// Something that a canvas shows. An object has at most one.
class Graphic : public UiPart {
    DECLARE_TYPE(Graphic)
public:
    Color GetColor() const { return color; }
    void SetColor(Color value) { color = value; }
    /// Shows another colour for as long as something is switched off; nothing ends it.
    void ShowInstead(std::optional<Color> value) { standIn = value; }
    Color ShownColor() const { return standIn.value_or(color); }

    /// A second colour that the first one is multiplied with. Controls show by it how they are; white shows nothing.
    Color Tint() const;
    /// Reaches it after that many real seconds.
    void FadeTint(Color target, float seconds);

    /// Whether presses land on it or on what lies behind.
    bool TakesPresses() const { return takesPresses; }
    void SetTakesPresses(bool value) { takesPresses = value; }
    /// `point` is in the object's own space and inside its rectangle.
    virtual bool IsHitAt(Vector2) const { return true; }

    /// How large its content would like it to be; nothing when any size is as good as another.
    virtual std::optional<LayoutWish> Wish(Axis) const { return std::nullopt; }
    /// Tint and alpha are the pen's concern.
    virtual void Draw(UiPen& pen) const = 0;

protected:
    Graphic() = default;

    void OnEnable() override;
    void OnDisable() override;
    virtual void RectChanged() {}
    /// The content would like another size than before.
    void WishChanged();

private:
    friend class RectTransform;

    Color color = Color::White();
    bool takesPresses = true;
    std::optional<Color> standIn;

    Color tintFrom = Color::White();
    Color tintTo = Color::White();
    double fadeStart = 0;  ///< in real seconds
    float fadeSeconds = 0;
};

}  // namespace Engine
