/*
 * Fills one row with a name, a value and an icon.
 */
#include "ui/menu/profile/PlayerInfoItemView.h"

#include <utility>

#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(PlayerInfoItemView, BASES(ItemView<PlayerInfo>) FIELDS(label, value, icon))

void PlayerInfoItemView::SetData(PlayerInfo info) {
    // Stored first: after the move, the lines below must read from data, no longer from info.
    data = std::move(info);
    label->SetText(data.name);
    value->SetText(data.value);
    icon->SetSprite(data.icon);
}

}  // namespace Vrumble
