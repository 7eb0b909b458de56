/*
 * Pairs a button's label with an action that Click runs. Init may be repeated to replace both; an
 * empty action makes Click do nothing.
 */
#include "devtools/mapbuilder/FolderBrowseItem.h"

#include <utility>

#include "engine/ui/Text.h"

namespace Vrumble {

DEFINE_TYPE(FolderBrowseItem, BASES(Component) FIELDS(label) CALLS(Click))

void FolderBrowseItem::Init(const std::string& labelText, std::function<void()> action) {
    label->SetText(labelText);
    onClick = std::move(action);
}

void FolderBrowseItem::Click() {
    if (onClick) onClick();
}

}  // namespace Vrumble
