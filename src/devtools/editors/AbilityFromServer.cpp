/*
 * Offers the stored data that fit an ability and hands the chosen text to an action. Init sets the
 * target and GetAbilNames leads to loaded being set; both end in ShowOffers, which needs the two
 * of them, so either may come first.
 */
#include "devtools/editors/AbilityFromServer.h"

#include <utility>

#include "carlogic/abilities/Ability.h"
#include "core/routines/Routines.h"
#include "devtools/editors/ConfigFromServer.h"
#include "engine/platform/Console.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/DropDown.h"

namespace Vrumble {

DEFINE_TYPE(AbilityFromServer, BASES(Component) FIELDS(dropdown, selectBtn) CALLS(DisplaySelectedAbilConfig))

void AbilityFromServer::Init(Ability* ability, std::function<void(const std::string&)> onSelectAction) {
    if (onSelectAction) onSelect = std::move(onSelectAction);
    target = ability;
    ShowOffers();
}

void AbilityFromServer::GetAbilNames(const std::string& data) {
    Console::Log(data);
    Run(Routines::IteratorRoutine(
        int(ConfigFromServer::ParseNames(data).size()), [](int) {},
        [this] {
            loaded = true;
            ShowOffers();
        }));
}

void AbilityFromServer::ShowOffers() {
    // Built anew each time, so nothing of a former target remains. Without a match both controls
    // are switched off.
    matched.clear();
    for (const auto& [name, json] : abilDataDict)
        if (loaded && target && name.starts_with(target->TypeName())) matched.push_back(name);
    dropdown->SetOptions(matched);
    // The options have the order of matched, so the drop-down's value serves as an index into it
    // later.
    dropdown->SetValue(0);
    dropdown->SetInteractable(!matched.empty());
    selectBtn->SetInteractable(!matched.empty());
}

void AbilityFromServer::DisplaySelectedAbilConfig() {
    if (target && !matched.empty() && onSelect) onSelect(abilDataDict[matched[dropdown->Value()]]);
}

}  // namespace Vrumble
