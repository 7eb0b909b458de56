/*
 * Lists a ride's score entries as rows under one container. Init collects and sorts them, and must
 * come before AnimatedShowScore, which takes the number of rows when it is called. The timed and
 * the immediate way both add rows through AddNextRow and share shownCount, so no entry is shown
 * twice.
 */
#include "ui/ride/end/ScoreProgressWindow.h"

#include <algorithm>
#include <cstdint>
#include <functional>
#include <string>

#include "core/base/WhileAlive.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ScrollView.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/icons/LabeledIcon.h"
#include "ui/framework/views/ViewExtensions.h"

namespace Vrumble {

using ScoreSystem::ScoreType;

DEFINE_TYPE(ScoreProgressWindow, BASES(SimpleWindow) FIELDS(content, itemTemplate, initialVelocity, itemInterval)
                                     CALLS(InitialScrollViewVelocity))

void ScoreProgressWindow::Init(const ScoreSystem::Score& currentGameScore) {
    // Names that ScoreType doesn't know are left out.
    for (const auto& [fullName, amount] : currentGameScore.stats)
        if (const ScoreType* type = ScoreType::FromName(fullName)) showables.push_back({type, amount});
    // Stable, so equal amounts keep the order in which they were collected.
    std::ranges::stable_sort(showables, std::greater(), &ScoreEntry::amount);
}

Stream<Unit> ScoreProgressWindow::AnimatedShowScore() {
    ViewExtensions::Show(this);
    // Sends once for each row still to come: with 7 entries and 2 shown, 5 times.
    return Streams::Interval(itemInterval)
        .Take(int(showables.size() - shownCount))
        .Map([self = Handle<ScoreProgressWindow>(this)](std::int64_t) {
            // The window may be gone before the interval is over.
            if (self) self->AddNextRow();
            return Unit();
        })
        .OnAbandoned(WhileAlive(*this, &ScoreProgressWindow::ShowAllItems));
}

void ScoreProgressWindow::ShowAllItems() {
    while (shownCount < showables.size()) AddNextRow();
}

void ScoreProgressWindow::AddNextRow() {
    // ShowAllItems may have added the rest already, and the next index would then lie past the
    // end.
    if (shownCount == showables.size()) return;
    const ScoreEntry& entry = showables[shownCount++];
    LabeledIcon* row = Instantiate(*itemTemplate, content.Get());
    row->Show(entry.type->GetIcon(), std::to_string(entry.amount));
    // The template may lack this component; the row then has only its icon and amount.
    if (auto* caption = row->Get<ScoreProgressItem>()) caption->SetData(entry);
}

void ScoreProgressWindow::InitialScrollViewVelocity() {
    if (ScrollView* list = GetInChildren<ScrollView>()) list->SetVelocity({0, initialVelocity});
}

}  // namespace Vrumble
