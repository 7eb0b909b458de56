/*
 * Plays the show of one machine and tells its window whether there is a prize to win. TryGetReward
 * starts the animation, and the trigger at its end raises animationEnded with the reward, leaving
 * payment and gain to the listener.
 */
#include "ui/shop/machines/ToymachineView.h"

#include "core/components/AnimationEndTrigger.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/assets/RandomCarComplexReward.h"
#include "economy/prices/ScriptableMoneyPrice.h"
#include "engine/animation/Animator.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/SpriteImage.h"

namespace Vrumble {

DEFINE_TYPE(ToymachineView, BASES(Component) FIELDS(_name, _textInfo, _description, _animator, _animationTrigger,
                                                    _reward, _price, prize, soldOut, startSound))

void ToymachineView::OnCreate() {
    Own(_animationTrigger->AnimationEnded.Subscribe([this] {
        _textInfo->SetActive(true);
        animationEnded.Raise(*_reward);
    }));
}

void ToymachineView::Select() {
    _description->SetActive(true);
}

void ToymachineView::Deselect() {
    _description->SetActive(false);
}

bool ToymachineView::Restock() {
    auto* cars = dynamic_cast<RandomCarComplexReward*>(_reward.Get());
    if (cars) cars->RefreshReward();
    // A null reward counts as sold out, and a reward of another kind as in stock. A car reward
    // needs a main reward after the refresh.
    const bool hasPrize = _reward && (!cars || cars->MainReward());
    soldOut->SetActive(!hasPrize);
    return hasPrize;
}

bool ToymachineView::TryGetReward() {
    // Only a check: nothing is taken here, so the listener must still handle a payment that fails.
    if (!_price->IsSufficientFunds()) return false;
    prize->SetSprite(_reward->GetIcon());
    _animator->SetTrigger(StartAnimationTrigger);
    _textInfo->SetActive(false);
    startSound.Play();
    return true;
}

}  // namespace Vrumble
