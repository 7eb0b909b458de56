/*
 * Shows the sale of this session with its remaining time, or hides itself when there is none. A
 * click hands the sale's type of wealth to ClickableWealth.
 */
#include "ui/shop/columns/SalePresentor.h"

#include "economy/widgets/ClickableWealth.h"
#include "engine/animation/Animator.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/views/ViewExtensions.h"

namespace Vrumble {

DEFINE_TYPE(SalePresentor, BASES(View<const SaleSettings::SaleInfo*>) FIELDS(button, timer, labele, animator))

void SalePresentor::OnInit() {
    AddToThis(button->Clicked().Add([this] { OnButtonClicked(); }));
    if (const SaleSettings::SaleInfo* sale = SaleSettings::OfThisSession()) return Assign(sale);
    ViewExtensions::Hide(this);
}

void SalePresentor::OnAssign(const SaleSettings::SaleInfo* const& sale) {
    timer->Init(sale->EndTime(), nullptr);
    labele->Show(sale->GetIcon(), sale->GetDescription());
    animator->SetEnabled(sale->PlayAnimation());
}

void SalePresentor::OnButtonClicked() {
    // Until a sale has been assigned there is no data, and a click does nothing.
    if (Data()) ClickableWealth::InvokeWealthClicked(&Data()->GetWealthType());
}

}  // namespace Vrumble
