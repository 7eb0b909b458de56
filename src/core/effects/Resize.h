#pragma once

#include "core/effects/StatusEffect.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "engine/scene/Transform.h"

namespace Engine {
class Transform;
}  // namespace Engine

namespace Vrumble {

/// Makes a thing so many times as large as it was when the effect was made.
class Resize final : public StatusEffect<Handle<Transform>> {
public:
    Resize(Transform& target, float scaleFactor)
        : StatusEffect(&target, ScaleTo(target.LocalScale() * scaleFactor), ScaleTo(target.LocalScale())),
          BaseScale(target.LocalScale()),
          ScaleFactor(scaleFactor) {}

    const Vector3 BaseScale;
    const float ScaleFactor;

private:
    static Action ScaleTo(Vector3 scale) {
        return [scale](Handle<Transform>& place) {
            if (place) place->SetLocalScale(scale);
        };
    }
};

}  // namespace Vrumble
