/*
 * Lets the player scroll along a row of machines, run the selected one and receive its prize. The
 * scroll sets the reached index, and SelectReached turns that into the selected machine, its price
 * and the button's state. A press only checks the funds and starts the claw; the machine's
 * AnimationEnded event brings control back to OnAnimationEnded, which pays, gains the prize and
 * shows it. From the start of the claw until the prize has been shown, SetLocked keeps the row and
 * the button out of use.
 */
#include "ui/shop/machines/RandomCarsWindow.h"

#include <functional>

#include "core/base/WhileAlive.h"
#include "core/storage/SaveBatch.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/display/RewardBundle.h"
#include "economy/display/RewardShower.h"
#include "economy/prices/PurchaseResult.h"
#include "economy/prices/ScriptableMoneyPrice.h"
#include "economy/rewards/IReward.h"
#include "economy/widgets/PriceIcon.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/ScrollView.h"
#include "ui/framework/lists/ArrayScroll.h"
#include "ui/shop/hub/ShoppingProvider.h"
#include "ui/shop/machines/ToymachineView.h"

namespace Vrumble {

DEFINE_TYPE(RandomCarsWindow,
            BASES(LevelLockedWindow) FIELDS(_getCarButton, _priceLable, _toymachines, _arrayScroll, _scrollRect,
                                            _openLevel) FIELD_AS("_comingSoonOptions", comingSoonOptions))

void RandomCarsWindow::OnStart() {
    AddToThis(_getCarButton->Clicked().Add([this] { OnGetClicked(); }));
    AddToThis(_arrayScroll->IndexChanged().Subscribe([this](int index) {
        // The index is kept even while locked; SetLocked(false) then selects whichever machine the
        // row came to rest at.
        reached = std::size_t(index);
        if (!isLocked) SelectReached();
    }));
    for (ToymachineView* machine : _toymachines)
        AddToThis(machine->AnimationEnded().Subscribe(
            [this, machine](BaseScriptableReward& reward) { OnAnimationEnded(*machine, reward); }));
}

void RandomCarsWindow::OnShow() {
    for (ToymachineView* machine : _toymachines) machine->Restock();
    SelectReached();
}

void RandomCarsWindow::SelectReached() {
    // Covers an empty row too. A negative index, turned into std::size_t, becomes huge and also
    // ends here.
    if (reached >= _toymachines.size()) return;
    if (_selectedToymachine) _selectedToymachine->Deselect();
    _selectedToymachine = _toymachines[reached];
    _selectedToymachine->Select();
    _priceLable->ShowInfo(&_selectedToymachine->Price());
    _getCarButton->SetInteractable(_selectedToymachine->Restock());
}

void RandomCarsWindow::OnGetClicked() {
    if (isLocked || !_selectedToymachine) return;
    // Stock is checked again at the press. If the machine has nothing left, selecting it anew
    // disables the button instead of starting the claw.
    if (!_selectedToymachine->Restock()) return SelectReached();
    if (_selectedToymachine->TryGetReward()) return SetLocked(true);
    ShoppingProvider::OnNotEnoughMoney(_selectedToymachine->Price());
}

void RandomCarsWindow::OnAnimationEnded(ToymachineView& machine, BaseScriptableReward& reward) {
    // Filled in by the callback, which holds references to locals, so Pay has to call it before
    // returning. It stays null unless the payment succeeds.
    RewardBundlePointer bundle;
    {
        // The batch spans both the payment and the gain, and ends before anything is shown.
        const SaveBatch batch;
        machine.Price().Pay([&](const PurchaseResult& result) {
            if (!result.IsSuccess()) return;
            bundle = RewardBundle::FromRawReward(Lend<IReward>(reward), RewardGainPolicy::OnProcessed);
        });
    }
    // The funds were checked when the claw started, but the payment is made only now and can still
    // fail. Then no prize is gained, and the window is unlocked at once, as no shown event will
    // come to do it.
    if (!bundle) {
        SetLocked(false);
        return ShoppingProvider::OnNotEnoughMoney(machine.Price());
    }
    bundle->AssignSource(machine.MachineName());
    // Subscribed before the show begins, since this event is what unlocks the window after a
    // successful run.
    bundle->SubscribeOnShownEvent(std::function<void()>(WhileAlive(*this, [this] { SetLocked(false); })));
    RewardShower::ShowReward(bundle);
}

void RandomCarsWindow::SetLocked(bool value) {
    isLocked = value;
    _getCarButton->Owner().SetActive(!value);
    _scrollRect->StopMoving();
    _scrollRect->SetEnabled(!value);
    ApplyOptions(value ? OverlayOptions::None : GetOverlayOptions());
    if (!value) SelectReached();
}

}  // namespace Vrumble
