#include "ui/framework/lists/ArrayScroll.h"

#include <algorithm>
#include <cmath>

#include "engine/math/Numbers.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "engine/ui/controls/ScrollView.h"

namespace Vrumble {

DEFINE_TYPE(ArrayScroll,
            BASES(UiPart) FIELDS(_elementsCount, _autoSmooth, _smoothTime, _targetTime, _scrollRect, restsEvenly))

void ArrayScroll::OnCreate() {
    if (!_scrollRect) _scrollRect = Get<ScrollView>();
    Own(_scrollRect->Changed().Add([this](Vector2 position) {
        const int reached = IndexAt(position.x);
        if (reached == index) return;
        index = reached;
        indexChanged.Raise(index);
    }));
}

int ArrayScroll::IndexAt(float position) const {
    // The view works its position out of lengths. Without some tolerance an element's own place could round to the
    // element before it.
    constexpr float Tolerance = 1e-3f;
    return std::clamp(static_cast<int>(std::floor(position * float(_elementsCount) + Tolerance)), 0,
                      std::max(_elementsCount - 1, 0));
}

float ArrayScroll::PositionOf(int element) const {
    return element == _elementsCount - 1 ? 1 : float(element) / float(_elementsCount - restsEvenly);
}

void ArrayScroll::BeginMove() {
    isMoving = true;
    moveTime = 0;
    moveStart = _scrollRect->Position(Axis::Horizontal);
    moveEnd = PositionOf(index);
    _scrollRect->StopMoving();
}

void ArrayScroll::OnFrame() {
    if (!_autoSmooth || !_scrollRect) return;
    if (!isMoving) {
        if (idleTime > _targetTime) {
            BeginMove();
        } else {
            idleTime += Time::Delta();
        }
        return;
    }
    moveTime += Time::Delta();
    const bool isThere = moveTime >= _smoothTime;
    _scrollRect->SetPosition(Axis::Horizontal, isThere ? moveEnd : Lerp(moveStart, moveEnd, moveTime / _smoothTime));
}

}  // namespace Vrumble
