/*
 * Draws one daily quest as a row and turns its two buttons into events. Its looks build on each
 * other: OnAssign sets the open one, ShowDone goes over it for a completed quest and ShowCollected
 * over that, so they must run in this order. The row marks its reward as gained itself, but leaves
 * handing it out to the listener of CollectRewardButtonClicked.
 */
#include "ui/menu/objectives/DailyQuestView.h"

#include "core/base/WhileAlive.h"
#include "economy/assets/RewardBoxAsset.h"
#include "economy/display/RewardPreview.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "scoring/quests/Quest.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/bars/Progressbar.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(DailyQuestView,
            BASES(View<DailyQuestPointer>) FIELDS(field, questIcon, progressbar, scoreText, descriptionText,
                                                  switchQuestButton, switchQuestDarkImage, background, backgroundDone,
                                                  doneIcon, collectRewardButton, collectButtonObj, descriprionDoneColor,
                                                  rewardLable, rewardIcon, rewardInfo, normalColor, collectedColor))

void DailyQuestView::OnInit() {
    using ButtonExtensions::OnClickUseFadeDuration;
    AddToThis(OnClickUseFadeDuration(collectRewardButton, WhileAlive(*this, &DailyQuestView::RewardCollected)));
    AddToThis(OnClickUseFadeDuration(switchQuestButton, WhileAlive(*this, &DailyQuestView::OnSwitchClicked)));
}

void DailyQuestView::OnAssign(const DailyQuestPointer& daily) {
    const ScoreSystem::Quest& quest = daily->GetQuest();
    const ScoreSystem::ScoreType* type = quest.Type();
    // A swapped quest is assigned to the same row, which OnSwitchClicked had darkened.
    switchQuestDarkImage->SetEnabled(false);
    questIcon->SetSprite(type ? type->GetIcon() : nullptr);
    descriptionText->SetText(quest.GetDescription());
    scoreText->SetText(Format("{0}/{1}", quest.CurrentScore(), quest.Required()));
    // A quest that requires nothing shows a full bar.
    progressbar->SetFraction(quest.Required() > 0 ? quest.Progress() : 1);
    if (const auto reward = daily->ShowableReward())
        ShowReward(daily->IsRewardGained() ? *reward : *RewardPreview::Of(reward));

    // A gained reward gets the done look even if the quest doesn't report itself completed,
    // because ShowCollected changes only part of it.
    if (daily->IsCompleted() || daily->IsRewardGained()) ShowDone();
    if (daily->IsRewardGained()) ShowCollected();
}

void DailyQuestView::SetFieldColor(Color value) {
    field->SetColor(value);
}

void DailyQuestView::ShowReward(const IShowableReward& reward) {
    rewardLable->Show(reward);
    // The cast gives null for other rewards, which keep their label.
    if (dynamic_cast<const RewardBoxAsset*>(&reward)) rewardLable->SetLabelText("");
    rewardIcon->SetColor(normalColor);
    rewardInfo->SetColor(normalColor);
}

void DailyQuestView::ShowDone() {
    scoreText->SetText("");
    descriptionText->SetColor(descriprionDoneColor);
    rewardInfo->SetColor(descriprionDoneColor);
    switchQuestButton->Owner().SetActive(false);
    background->SetEnabled(false);
    backgroundDone->Owner().SetActive(true);
    collectRewardButton->SetInteractable(true);
    collectButtonObj->SetActive(true);
}

void DailyQuestView::ShowCollected() {
    collectRewardButton->SetInteractable(false);
    collectButtonObj->SetActive(false);
    doneIcon->SetEnabled(true);
    // Goes over the colour that ShowDone gave the reward's text.
    rewardIcon->SetColor(collectedColor);
    rewardInfo->SetColor(collectedColor);
}

void DailyQuestView::OnSwitchClicked() {
    // Stays dark until a new quest is assigned or OnSwitchQuestFailure is called.
    switchQuestDarkImage->SetEnabled(true);
    SwitchQuestButtonClicked.Raise();
}

void DailyQuestView::OnSwitchQuestFailure() {
    switchQuestDarkImage->SetEnabled(false);
}

void DailyQuestView::RewardCollected() {
    // A press acts a moment late, and midnight may have paid the quest meanwhile.
    if (!Data()->HasUnclaimedReward()) return;
    ShowCollected();
    // Marked before the event is raised: the window's CollectQuestReward checks at once whether
    // all quests have been collected, and this one has to count, or the main reward wouldn't
    // follow the last quest.
    Data()->OnRewardGained();
    CollectRewardButtonClicked.Raise();
}

}  // namespace Vrumble
