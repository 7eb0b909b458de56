#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Axis.h"

namespace Engine {
class RectTransform;
}

namespace Vrumble {

class IShowable;
class WealthItem;

/// A row of rewards, centred. Those for which it has no place aren't shown.
class WealthBar final : public Component {
    DECLARE_TYPE(WealthBar)
public:
    void Display(const std::vector<const IShowable*>& rewards);

    /// Puts things in a centred line. `sizeMultiplier` belongs to the first one's length, by which all stand apart.
    static void Arrange(const std::vector<RectTransform*>& items, float spacing, float sizeMultiplier, Axis axis);

private:
    Handle<WealthItem> templateItem;
    bool needArrange = true;         ///< otherwise the items stand where their template does
    int horizontalSpacing = 400;     ///< units between two of them
    int preferredLength = 3;         ///< how many places it has
    bool excludeEmptyIcons = false;  ///< leaves the place of a reward without an icon empty

    std::vector<Handle<WealthItem>> items;  ///< made when they are first needed
};

}  // namespace Vrumble
