#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/events/Event.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Axis.h"
#include "engine/ui/Rect.h"
#include "engine/ui/RectHold.h"

namespace Engine {

class Canvas;
class CanvasGroup;
class ClipArea;
class ContentFitter;
class Graphic;
class LayoutGroup;
class LayoutItem;

/// The place of a UI object: a rectangle held by its parent's. Its two anchors are fractions of the parent; the
/// rectangle is as large as the space between them plus `sizeDelta`. `anchoredPosition` leads from the point that the
/// pivot marks between the anchors to the pivot itself, which is the object's position and the centre of its turns.
///
/// Geometry follows every change at once; layout groups settle later, see Layout. Under a parent without a rectangle
/// the parent counts as a point.
class RectTransform final : public Transform {
    DECLARE_TYPE(RectTransform)
public:
    /// Like `SceneObject::Create`, for a UI object: 100 × 100 in the middle of its parent.
    static RectTransform* Create(std::string name, Transform* parent = nullptr);
    /// Null when the transform is another one.
    static RectTransform* From(Transform* transform);

    RectTransform* ParentRect() const { return From(Parent()); }

    Vector2 AnchorMin() const { return anchorMin; }
    Vector2 AnchorMax() const { return anchorMax; }
    void SetAnchorMin(Vector2 value) { SetAnchors(value, anchorMax); }
    void SetAnchorMax(Vector2 value) { SetAnchors(anchorMin, value); }
    void SetAnchors(Vector2 min, Vector2 max);
    /// Sets anchors and pivot together.
    void SetHold(RectHold value);
    /// The pivot as a fraction of the rectangle.
    Vector2 Pivot() const { return pivot; }
    void SetPivot(Vector2 value);
    Vector2 AnchoredPosition() const;
    void SetAnchoredPosition(Vector2 value);
    Vector2 SizeDelta() const { return sizeDelta; }
    void SetSizeDelta(Vector2 value);

    /// The offsets lead from the anchors to the rectangle's lower left and upper right corners.
    Vector2 OffsetMin() const { return AnchoredPosition() - Scale(pivot, sizeDelta); }
    Vector2 OffsetMax() const { return AnchoredPosition() + Scale(Vector2::One() - pivot, sizeDelta); }
    void SetOffsetMin(Vector2 value) { SetOffsets(value, OffsetMax()); }
    void SetOffsetMax(Vector2 value) { SetOffsets(OffsetMin(), value); }
    void SetOffsets(Vector2 min, Vector2 max);

    /// The rectangle in the object's own space, whose origin is the pivot.
    Rect GetRect() const;
    Vector2 Size() const { return GetRect().size; }
    float Width() const { return Size().x; }
    float Height() const { return Size().y; }
    /// The anchors stay where they are.
    void SetSize(Vector2 size);
    void SetSize(Axis axis, float size);
    void SetWidth(float width) { SetSize(Axis::Horizontal, width); }
    void SetHeight(float height) { SetSize(Axis::Vertical, height); }
    /// Covers the parent with the rectangle.
    void Fill();

    /// Raised after the rectangle's size has changed.
    Event<>& SizeChanged();
    /// A canvas above was switched on or off, came or went, or the object has moved under another one.
    Event<>& CanvasChanged();
    /// Raised when the canvas groups above change, or one of them gets other values.
    Event<>& CanvasGroupChanged();

    /// Raises `CanvasChanged` or `CanvasGroupChanged` for this object and all below.
    void AnnounceCanvas() { Announce(&Notices::canvas); }
    void AnnounceCanvasGroup() { Announce(&Notices::canvasGroup); }

    /// The parts of the toolkit that sit on this object, so that it needn't search. Each enters itself.
    struct Parts {
        Canvas* canvas = nullptr;      ///< also a disabled one
        CanvasGroup* group = nullptr;  ///< this and all below only while enabled
        ClipArea* clip = nullptr;
        Graphic* graphic = nullptr;
        LayoutGroup* layout = nullptr;
        ContentFitter* fitter = nullptr;
        LayoutItem* item = nullptr;
    };
    Parts parts;

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnParentChanged() override;
    void OnChildrenChanged() override;
    void OnMovedToParent() override;

private:
    struct Notices {
        Event<> size;
        Event<> canvas;
        Event<> canvasGroup;
    };

    /// Lets designers write a hold in place of three points. It isn't kept.
    std::optional<RectHold> WrittenHold() const { return std::nullopt; }
    void ReadHold(std::optional<RectHold> value);

    Notices& GetNotices();
    void Announce(Event<> Notices::*notice);
    /// Works out size and position from the parent's rectangle, and those of the children where they change.
    void Place(bool pivotMoved = false);

    Vector2 anchorMin{0.5f, 0.5f};
    Vector2 anchorMax{0.5f, 0.5f};
    Vector2 pivot{0.5f, 0.5f};
    Vector2 sizeDelta{100, 100};

    Vector2 anchorPoint;  ///< where `anchoredPosition` begins, in the parent's space
    Vector2 size;
    bool isPlaced = false;  ///< the two above are known; until then they are 0
    /// What `SetAnchoredPosition` was given, and the local position that it made of it. Somebody may have set another
    /// one since; as long as nobody has, no rounding creeps in.
    Vector2 anchoredPosition;
    Vector2 ownLocalPosition;
    std::unique_ptr<Notices> notices;
};

}  // namespace Engine
