/*
 * Fills a link's pictures in order, at once or over time, from one fractional index.
 */
#include "ui/menu/story/StoryLevelLink.h"

#include <cstddef>

#include "engine/math/Numbers.h"
#include "engine/time/Time.h"
#include "engine/ui/SpriteImage.h"

namespace Vrumble {

DEFINE_TYPE(StoryLevelLink, BASES(Component) FIELDS(path, animationTime))

void StoryLevelLink::ApplyIndex(float index) const {
    // With index 1.5, picture 0 gets 1, picture 1 gets 0.5 and the rest get 0.
    for (std::size_t i = 0; i < path.size(); ++i) path[i]->SetFillAmount(Clamp01(index - float(i)));
}

Routine StoryLevelLink::ShowAnimated(Handle<StoryLevelLink> link) {
    for (float passedTime = 0; passedTime < link->animationTime; passedTime += Time::Delta()) {
        link->ApplyIndex(passedTime / link->animationTime * float(link->path.size()));
        co_await NextFrame();
    }
    // The loop can end short of the full index, so this fills the remainder.
    link->Show();
}

}  // namespace Vrumble
