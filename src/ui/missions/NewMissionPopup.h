#pragma once

#include <vector>

#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "ui/framework/views/View.h"

namespace Engine {
class AnimationClip;
class Animator;
class RectTransform;
}  // namespace Engine

namespace Vrumble {

class Mission;
class QuestProgressWindow;
class TextGUI;

/// Presents, in the middle of a ride, the mission that has just begun. It goes away by itself.
class NewMissionPopup final : public View<const Mission*> {
    DECLARE_TYPE(NewMissionPopup)
protected:
    void OnAssign(const Mission* const& mission) override;

private:
    Handle<TextGUI> header;
    Handle<QuestProgressWindow> questWindow;
    std::vector<Handle<RectTransform>> cards;  ///< the cards' slots, from right to left: a short row moves left
    Handle<Animator> animator;                 ///< has the trigger "Play"
    Handle<AnimationClip> animationClip;

    DisposableSet hiding;
};

}  // namespace Vrumble
