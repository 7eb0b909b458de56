/*
 * Deals a sorted copy of the quests out to a fixed row of cards, at once or one by one, and can
 * offer to skip an open quest for a rewarded advert. Init has to come first, as both ways of
 * showing read the quests it stores. The skip button leads to the advert, whose result returns
 * through HandleResult and is passed on as an event.
 */
#include "ui/missions/QuestProgressWindow.h"

#include <cstdint>

#include "app/adverts/Ads.h"
#include "core/base/WhileAlive.h"
#include "engine/events/Streams.h"
#include "engine/math/Vector3.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Button.h"
#include "scoring/missions/MissionController.h"
#include "scoring/quests/QuestCompletionComparer.h"
#include "ui/framework/buttons/ButtonExtensions.h"
#include "ui/missions/QuestCard.h"

namespace Vrumble {

DEFINE_TYPE(QuestProgressWindow, BASES(SimpleWindow) FIELDS(cards, skipQuest, timeInterval))

void QuestProgressWindow::OnInit() {
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(skipQuest,
                                                       WhileAlive(*this, &QuestProgressWindow::WatchAdsToSkipQuest)));
}

void QuestProgressWindow::Init(const std::vector<ScoreSystem::Quest>& quests) {
    // All cards are hidden first, because a shorter list than the last one fills only the front of
    // the row.
    for (QuestCard* card : cards) card->Hide();
    activeQuests = quests;
    // The sort is stable, so quests that compare equal keep the order in which they were given.
    std::ranges::stable_sort(activeQuests, ScoreSystem::QuestCompletionComparer::Default());
    skipAvailable = MissionController::CurrentMission().IsAvailableToSkip();
    // Offers still waiting for the next frame belong to the former quests and would bring the
    // button back after it is hidden below.
    pendingOffer.Clear();
    if (skipQuest) skipQuest->Owner().SetActive(false);
}

void QuestProgressWindow::ShowCards() {
    // CardCount is the smaller of both sizes: 5 quests on 3 cards show the first 3 after sorting,
    // and 2 quests leave the third card hidden.
    for (std::size_t i = 0; i < CardCount(); ++i) {
        cards[i]->Assign(activeQuests[i]);
        if (!skipQuest || !skipAvailable || activeQuests[i].IsCompleted()) continue;
        // The cards have their places once the layout has settled.
        pendingOffer.Add(Streams::NextFrame().Subscribe(WhileAlive(*this, [this, i] { OfferSkipAt(*cards[i]); })));
    }
}

Stream<Unit> QuestProgressWindow::AnimShowCards() {
    // The stream can outlive the window, so the mapping holds a handle and tests it before it
    // touches a card.
    const Handle<QuestProgressWindow> self = this;
    return Streams::Interval(timeInterval)
        .Take(int(CardCount()))
        .Map([self](std::int64_t i) {
            if (self) self->cards[std::size_t(i)]->Assign(self->activeQuests[std::size_t(i)]);
            return Unit();
        })
        .OnAbandoned(WhileAlive(*this, &QuestProgressWindow::ShowCards));
}

void QuestProgressWindow::OfferSkipAt(const QuestCard& card) {
    skipQuest->Owner().SetActive(true);
    Vector3 place = skipQuest->GetTransform().Position();
    // Only x is taken from the card; the button keeps its own height and depth.
    place.x = card.GetTransform().Position().x;
    skipQuest->GetTransform().SetPosition(place);
}

void QuestProgressWindow::WatchAdsToSkipQuest() {
    Ads::ShowRewarded(*this, "skip_quest");
}

void QuestProgressWindow::HandleResult(ShowResult result) {
    // Any other result leaves the quest as it is and raises nothing.
    if (result == ShowResult::Finished) QuestSkiped.Raise();
}

}  // namespace Vrumble
