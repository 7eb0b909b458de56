/*
 * Turns a click on a displayed amount into one event for the whole program. OnClick passes on the
 * kind that the WealthItem showed last, not the amount.
 */
#include "economy/widgets/ClickableWealth.h"

#include "core/base/WhileAlive.h"
#include "economy/widgets/WealthItem.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Console.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"

namespace Vrumble {

DEFINE_TYPE(ClickableWealth, BASES(Component) FIELDS(wealthItem, button))

Event<const WealthType*>& ClickableWealth::WealthClicked() {
    // A static of this function, so one subscription hears the clicks of all these widgets.
    static FirstUse<Event<const WealthType*>> clicked;
    return clicked;
}

void ClickableWealth::OnCreate() {
    Own(ButtonExtensions::OnClickUseFadeDuration(button, WhileAlive(*this, &ClickableWealth::OnClick)));
}

void ClickableWealth::OnClick() {
    Console::Log("WealthClicked?.Invoke(wealthItem.WealthType);");
    InvokeWealthClicked(wealthItem->Type());
}

}  // namespace Vrumble
