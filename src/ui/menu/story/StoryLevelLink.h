#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"

namespace Engine {
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

/// The road from one marker of the story map to the next. It fills picture by picture.
class StoryLevelLink final : public Component {
    DECLARE_TYPE(StoryLevelLink)
public:
    /// Fills as many pictures as the whole part of the index says; its fraction fills the next one.
    void ApplyIndex(float index) const;
    void Show() const { ApplyIndex(float(path.size())); }
    void Hide() const { ApplyIndex(0); }
    /// Fills it, for a routine to wait for.
    static Routine ShowAnimated(Handle<StoryLevelLink> link);

private:
    std::vector<Handle<SpriteImage>> path;
    float animationTime = 2;  ///< seconds
};

}  // namespace Vrumble
