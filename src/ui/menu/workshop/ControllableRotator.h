#pragma once

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/math/Vector2.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"

namespace Engine {
class Transform;
struct PointerEvent;
}  // namespace Engine

namespace Vrumble {

class InputPanel;

/// Turns a car's holder with the drags on a panel, and eases it back to rest when the player has let go.
class ControllableRotator {
    DECLARE_RECORD(ControllableRotator)
public:
    ControllableRotator() = default;
    /// A copy has the same settings and turns nothing.
    ControllableRotator(const ControllableRotator& other) { *this = other; }
    ControllableRotator& operator=(const ControllableRotator& other);

    /// Eases it to rest, and turns it from now on.
    void SetTarget(Transform& value);
    /// Lets go of everything, until the next target.
    void Dispose();

private:
    void Init();
    void OnDrag(const PointerEvent& event) const;
    void OnEndDrag();
    void LerpRotation();

    Handle<InputPanel> inputPanel;
    float sensetivity = 1;    ///< degrees for a pixel, on a screen of the reference width
    Vector3 defaultRotation;  ///< degrees, at rest
    float rotationSpeed = 1;  ///< degrees a second, on the way back
    bool needRestoreRotation = true;
    float idlenessTime = 3;  ///< seconds between a drag and the way back
    Vector2 ReferenceResolution{1920, 1080};

    Handle<Transform> target;
    DisposableSet input;
    DisposableSet easing;  ///< and the wait for it
};

}  // namespace Vrumble
