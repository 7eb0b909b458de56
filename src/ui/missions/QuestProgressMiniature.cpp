/*
 * Shows a quest's icon and count, and rewrites the count whenever the score changes. The view
 * keeps a pointer to the quest, so it reads live values, and the quest has to outlive the
 * subscription. A score change rewrites only the text; the completed look comes from OnAssign or
 * OnQuestCompleted.
 */
#include "ui/missions/QuestProgressMiniature.h"

#include "engine/base/Format.h"
#include "engine/ui/SpriteImage.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

using ScoreSystem::Quest;

DEFINE_TYPE(QuestProgressMiniature,
            BASES(View<Quest*>) FIELDS(icon, progress, completeIcon, normalColor, completedColor))

void QuestProgressMiniature::OnAssign(Quest* const& quest) {
    const ScoreSystem::ScoreType* type = quest->Type();
    icon->SetSprite(type ? type->GetIcon() : nullptr);
    WriteProgress();
    ShowCompleted(quest->IsCompleted());
    // Lets go of the quest assigned before, whose changes would otherwise still trigger rewrites.
    following.Clear();
    if (!quest->IsCompleted()) following.Add(quest->ScoreChanged.Subscribe([this] { WriteProgress(); }));
}

void QuestProgressMiniature::OnQuestCompleted() {
    // With the subscription gone, the count stays as it was last written.
    following.Clear();
    ShowCompleted(true);
}

void QuestProgressMiniature::WriteProgress() {
    progress->SetText(Format("{0}/{1}", Data()->CurrentScore(), Data()->Required()));
}

void QuestProgressMiniature::ShowCompleted(bool isCompleted) {
    completeIcon->SetEnabled(isCompleted);
    icon->SetColor(isCompleted ? completedColor : normalColor);
}

}  // namespace Vrumble
