/*
 * Turns a button press into two signals: OnClick() from the press itself, and Clicked() through
 * the fade helper.
 */
#include "ui/framework/views/ClickableLabelView.h"

#include "core/base/WhileAlive.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/icons/LabeledIcon.h"

namespace Vrumble {

DEFINE_TYPE(ClickableLabelView, BASES(View<std::shared_ptr<const IShowable>>) FIELDS(_label, _button))

void ClickableLabelView::OnInit() {
    if (!_button) return;
    AddToThis(_button->Clicked().Add([this] { OnClick(); }));
    // This subscription isn't tied to the view, so WhileAlive keeps the callback from reaching a
    // view that is gone.
    ButtonExtensions::OnClickUseFadeDuration(_button, WhileAlive(*this, [this] { clicked.Raise(); })).KeepForever();
}

void ClickableLabelView::OnDisposing() {
    if (_button) _button->Clicked().RemoveAllListeners();
}

}  // namespace Vrumble
