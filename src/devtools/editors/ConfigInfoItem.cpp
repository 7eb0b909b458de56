/*
 * Fills a row with two texts and three actions for its buttons. Init may run again on the same row
 * and then replaces all five, so the library can reuse its rows.
 */
#include "devtools/editors/ConfigInfoItem.h"

#include <utility>

#include "engine/ui/Text.h"

namespace Vrumble {

DEFINE_TYPE(ConfigInfoItem, BASES(Component) FIELDS(fileName, diffsView) CALLS(Owerwrite, Load, Rename))

void ConfigInfoItem::Init(const std::string& name, const std::string& info, Action overwriteAction, Action loadAction,
                          Action renameAction) {
    fileName->SetText(name);
    diffsView->SetText(info);
    onOverwrite = std::move(overwriteAction);
    onLoad = std::move(loadAction);
    onRename = std::move(renameAction);
}

}  // namespace Vrumble
