/*
 * Fills the popup from the assigned mission, runs its animation and hides it on a timer. The quest
 * window must get Init before ShowCards, since Init hides its cards and stores the quests that
 * ShowCards then deals out.
 */
#include "ui/missions/NewMissionPopup.h"

#include <algorithm>

#include "core/base/WhileAlive.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/events/Streams.h"
#include "engine/ui/RectTransform.h"
#include "scoring/missions/Mission.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/framework/views/ViewExtensions.h"
#include "ui/missions/MissionWindow.h"
#include "ui/missions/QuestProgressWindow.h"

namespace Vrumble {

DEFINE_TYPE(NewMissionPopup, BASES(View<const Mission*>) FIELDS(header, questWindow, cards, animator, animationClip))

void NewMissionPopup::OnAssign(const Mission* const& mission) {
    ViewExtensions::Show(this);
    header->SetText(MissionWindow::NameOf(*mission));
    questWindow->Init(mission->Quests);
    questWindow->ShowCards();

    const std::size_t count = std::min(cards.size(), mission->Quests.size());
    for (std::size_t i = 0; i < count; ++i) {
        RectTransform& slot = *cards[i];
        // The position is set, not added to, so a repeated assignment doesn't drift. With 3 slots,
        // 2 quests and a width of 200, x becomes 200 * -0.5 * 1 = -100; a full row gets 0.
        slot.SetAnchoredPosition({slot.Width() * -0.5f * float(cards.size() - count), slot.AnchoredPosition().y});
    }

    animator->SetTrigger("Play");
    // Drops the timer of an earlier mission, which would otherwise hide this one too soon.
    hiding.Clear();
    hiding.Add(Streams::Timer(animationClip->Length() + 1).Subscribe(WhileAlive(*this, [this] {
        ViewExtensions::Hide(this);
    })));
}

}  // namespace Vrumble
