#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Particles;
class Trail;
}  // namespace Engine

namespace Vrumble {

/// What one sliding wheel does to the road: a mark, and dust.
class Skid final : public Component {
    DECLARE_TYPE(Skid)
public:
    /// In every frame, so that the dust comes.
    void SetEmit(bool isDrifting);
    /// The wheel needs it no more: it goes, and its mark fades in its own time.
    void Release();

private:
    Handle<Trail> trail;
    Handle<Particles> smoke;
};

}  // namespace Vrumble
