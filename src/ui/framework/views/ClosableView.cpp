/*
 * Hides the view from either of two buttons: the main one through the fade helper, the optional
 * one directly from its click.
 */
#include "ui/framework/views/ClosableView.h"

#include "core/base/WhileAlive.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/buttons/CustomButton.h"

namespace Vrumble {

DEFINE_TYPE(ClosableView, BASES(View<>) FIELDS(closeButton, alterCloseButton) CALLS(Show))

void ClosableView::OnInit() {
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(closeButton, WhileAlive(*this, &ClosableView::Close)));
    if (alterCloseButton) AddToThis(alterCloseButton->Click().Subscribe([this] { Close(); }));
}

}  // namespace Vrumble
