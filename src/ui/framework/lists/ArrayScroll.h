#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "engine/ui/UiPart.h"
#include "engine/ui/events/PointerReceivers.h"

namespace Engine {
class ScrollView;
}

namespace Vrumble {

/// Lets the scroll view beside it come to rest on whole elements, which stand in a row and are equally wide.
class ArrayScroll final : public UiPart, public IDragReceiver {
    DECLARE_TYPE(ArrayScroll)
public:
    /// Tells which element it has reached.
    Event<int>& IndexChanged() { return indexChanged; }

    void OnDragBegan(const PointerEvent&) override { isMoving = false; }
    void OnDragged(const PointerEvent&) override { idleTime = 0; }

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    int IndexAt(float position) const;
    /// Where the view shows that element; 0 to 1.
    float PositionOf(int index) const;
    void BeginMove();

    int _elementsCount = 2;
    bool _autoSmooth = true;   ///< whether it moves by itself
    float _smoothTime = 1;     ///< seconds of such a move
    float _targetTime = 0.6f;  ///< seconds without a drag before it
    Handle<ScrollView> _scrollRect;
    bool restsEvenly = false;  ///< its places of rest are equally far apart, as a row that centres each element needs

    Event<int> indexChanged;
    int index = 0;
    float idleTime = 0;
    bool isMoving = false;  ///< also while it holds the view where the move has led
    float moveTime = 0;
    float moveStart = 0;
    float moveEnd = 0;
};

}  // namespace Vrumble
