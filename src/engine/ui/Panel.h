#pragma once

#include <optional>

#include "engine/ui/Graphic.h"
#include "engine/ui/PanelStyle.h"

namespace Engine {

/// Fills its rectangle with the boxes of a style.
class Panel final : public Graphic {
    DECLARE_TYPE(Panel)
public:
    PanelStyle* Style() const { return style; }
    void SetStyle(PanelStyle* value) { style = value; }
    /// Shows another style for as long as something is switched off.
    void WearInstead(PanelStyle* value);
    /// Shows its own style again, after a change of so many real seconds.
    void WearOwn(float seconds);
    /// How far it is pressed, from 0 to 1.
    void SetSunk(float value) { sunk = value; }

    void Draw(UiPen& pen) const override;

private:
    void Draw(UiPen& pen, const PanelStyle& worn, float alpha) const;
    float StandInAlpha() const;
    Rect PlaceOf(const PanelLayer& layer) const;

    Handle<PanelStyle> style;
    Handle<PanelStyle> standIn;
    std::optional<double> standInEnd;  ///< in real seconds; nothing while it stays
    float standInFade = 0;             ///< seconds
    float sunk = 0;
};

}  // namespace Engine
