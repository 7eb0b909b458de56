#pragma once

#include "engine/events/Disposable.h"
#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "scoring/quests/Quest.h"
#include "ui/framework/views/View.h"

namespace Engine {
class SpriteImage;
}

namespace Vrumble {

class TextGUI;

/// A quest as a small icon with a count that follows its progress.
class QuestProgressMiniature final : public View<ScoreSystem::Quest*> {
    DECLARE_TYPE(QuestProgressMiniature)
public:
    /// Freezes the card in its completed look.
    void OnQuestCompleted();

protected:
    void OnAssign(ScoreSystem::Quest* const& quest) override;
    void OnDisposing() override { following.Dispose(); }

private:
    void WriteProgress();
    void ShowCompleted(bool isCompleted);

    Handle<SpriteImage> icon;
    Handle<TextGUI> progress;
    Handle<SpriteImage> completeIcon;
    Color normalColor = Color::White();  ///< of the icon
    Color completedColor{0.5f, 0.5f, 0.5f, 1};

    DisposableSet following;
};

}  // namespace Vrumble
