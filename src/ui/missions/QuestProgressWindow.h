#pragma once

#include <algorithm>
#include <vector>

#include "app/adverts/ShowResult.h"
#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "engine/events/Stream.h"
#include "engine/scene/Handle.h"
#include "scoring/quests/Quest.h"
#include "ui/framework/windows/SimpleWindow.h"

namespace Engine {
class Button;
}

namespace Vrumble {

class QuestCard;

/// A row of quest cards, the most advanced first. Who is stuck on a mission's last quest is offered to skip it.
class QuestProgressWindow final : public SimpleWindow, public IAdsResultListener {
    DECLARE_TYPE(QuestProgressWindow)
public:
    /// Hides all cards and the offer.
    void Init(const std::vector<ScoreSystem::Quest>& quests);
    /// The offer follows in the next frame.
    void ShowCards();
    /// Shows the cards one after the other, without the offer. Disposing the stream early runs `ShowCards`.
    Stream<Unit> AnimShowCards();

    void HandleResult(ShowResult result) override;
    /// Raised when the advert for the skip was watched to its end.
    Event<> QuestSkiped;

protected:
    void OnInit() override;

private:
    std::size_t CardCount() const { return std::min(cards.size(), activeQuests.size()); }
    void OfferSkipAt(const QuestCard& card);
    void WatchAdsToSkipQuest();

    std::vector<Handle<QuestCard>> cards;
    Handle<Button> skipQuest;  ///< may be missing
    float timeInterval = 1;    ///< seconds between two cards

    bool skipAvailable = false;
    std::vector<ScoreSystem::Quest> activeQuests;
    DisposableSet pendingOffer;
};

}  // namespace Vrumble
