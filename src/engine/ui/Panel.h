#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/PanelStyle.h"

namespace Engine {

/// Fills its rectangle with the boxes of a style.
class Panel final : public Graphic {
    DECLARE_TYPE(Panel)
public:
    PanelStyle* Style() const { return style; }
    void SetStyle(PanelStyle* value) { style = value; }
    /// Shows another style for as long as something is switched off; null ends it.
    void WearInstead(PanelStyle* value) { standIn = value; }
    /// How far it is pressed, from 0 to 1.
    void SetSunk(float value) { sunk = value; }

    void Draw(UiPen& pen) const override;

private:
    Rect PlaceOf(const PanelLayer& layer) const;

    Handle<PanelStyle> style;
    Handle<PanelStyle> standIn;
    float sunk = 0;
};

}  // namespace Engine
