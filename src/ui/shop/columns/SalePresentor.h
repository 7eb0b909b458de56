#pragma once

#include "economy/shop/SaleSettings.h"
#include "engine/scene/Handle.h"
#include "ui/framework/texts/TimerView.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Animator;
class Button;
}  // namespace Engine

namespace Vrumble {

class LabeledIcon;

/// The banner of the sale that runs. It leads to what is on sale, and hides when there is none.
class SalePresentor final : public View<const SaleSettings::SaleInfo*> {
    DECLARE_TYPE(SalePresentor)
public:
    void OnButtonClicked();

protected:
    void OnInit() override;
    void OnAssign(const SaleSettings::SaleInfo* const& sale) override;

private:
    Handle<Button> button;
    Handle<UI::TimerView> timer;
    Handle<LabeledIcon> labele;
    Handle<Animator> animator;
};

}  // namespace Vrumble
