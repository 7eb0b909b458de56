/*
 * Shows the cash of a chasing ride and animates each laundered amount. Entry stores the cash
 * label's place and colour, then subscribes; each laundering calls CashFlow, which resets the
 * label and starts Rise as a routine. The ride's start may open a tip that stops time until it is
 * accepted.
 */
#include "ui/ride/hud/chasing/ChasingUI.h"

#include <cmath>

#include "core/localization/LocalizationService.h"
#include "core/storage/CustomPrefs.h"
#include "engine/base/Format.h"
#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/ride/notices/NoticeWindow.h"

namespace Vrumble {

DEFINE_TYPE(ChasingUI, BASES(GameModeUI<Chasing>) FIELDS(tutorWindowTemplate, cashView_HUD, launderedView_HUD,
                                                         launderedView, cashFlow, offsetY, lerpFactor))

namespace {

constexpr const char* ChasingTipKey = "Tutorial.ChasingTip";
constexpr int MostChasingTips = 3;
constexpr double CashFlowRests = 0.7;  ///< seconds before it rises
constexpr Color NoCashFlow{0, 0, 0, 0};

}  // namespace

void ChasingUI::Entry() {
    // Place and colour are read before anything changes them, as CashFlow returns to both.
    cashFlowOrigin = CashFlowRect().AnchoredPosition();
    originCashFlowColor = cashFlow->GetColor();
    cashFlow->SetColor(NoCashFlow);
    AddToThis(Mode().OnCashLaundered().Subscribe([this](float amount) { CashFlow(amount); }));
    AddToThis(GameMode::OnGameModeStarted().Subscribe([this](GameMode&) { OnRideStarted(); }));
    ShowHUD();
}

void ChasingUI::OnRideStarted() {
    // A missing key counts as true, so the tip opens by itself on the first ride and not again.
    if (!CustomPrefs::GetBool(ChasingTipKey, true)) return;
    CustomPrefs::SetBool(ChasingTipKey, false);
    TryShowTutorial();
}

void ChasingUI::TryShowTutorial() {
    if (tutorialShowed >= MostChasingTips || !tutorWindowTemplate) return;
    auto* notice = Instantiate(tutorWindowTemplate->Owner(), &HUD()->GetTransform())->Get<NoticeWindow>();
    notice->Init([this] {
        Time::SetScale(1);
        ++tutorialShowed;
    });
    Time::SetScale(0);
}

void ChasingUI::UpdateView() {
    cashView_HUD->SetText(Format("${0}", Mode().CurrentCash()));
    launderedView_HUD->SetText(Format("${0}", Mode().LaunderedCash()));
}

void ChasingUI::GameOver() {
    HideHUD();
    launderedView->SetText(
        Format("{0} ${1}/{2}", LocalizationService::LAUNDERED(), Mode().LaunderedCash(), Mode().StartCash()));
}

void ChasingUI::CashFlow(float value) {
    // Two routines would pull at the same label, so an unfinished rise ends before the new amount
    // starts from the origin.
    currentFlowRoutine.Stop();
    CashFlowRect().SetAnchoredPosition(cashFlowOrigin);
    cashFlow->SetColor(originCashFlowColor);
    cashFlow->SetText(Format("${0}", value));
    currentFlowRoutine = Run(Rise());
}

Routine ChasingUI::Rise() {
    const Vector2 target = cashFlowOrigin + Vector2(0, offsetY);
    RectTransform& label = CashFlowRect();
    co_await Seconds(CashFlowRests);
    while (std::abs(target.y - label.AnchoredPosition().y) > 0.1f) {
        // With the default 0.7, a frame of 0.02 s covers 0.014 of the remaining way: 4.2 of 300
        // units at first, then less and less. The clamp keeps a long frame from overshooting.
        const float part = Clamp01(lerpFactor * Time::Delta());
        label.SetAnchoredPosition(label.AnchoredPosition() + (target - label.AnchoredPosition()) * part);
        cashFlow->SetColor(Lerp(cashFlow->GetColor(), NoCashFlow, part));
        co_await NextFrame();
    }
    // The fade only nears transparency, so the end sets it exactly.
    cashFlow->SetColor(NoCashFlow);
}

RectTransform& ChasingUI::CashFlowRect() const {
    return *RectTransform::From(&cashFlow->GetTransform());
}

}  // namespace Vrumble
