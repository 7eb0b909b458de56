/*
 * Keeps a list of all created canvases and fits the outermost screen canvases to the display.
 * OnCreate enters a canvas in the list and in its object's parts, where Of() finds it while
 * climbing the transforms; OnDestroy takes it out of both. Nested canvases ask those above them
 * for space and, unless they have their own, for order. A check in the layout phase refits
 * canvases when the display's size has changed. Roots() gives the drawing order, and the Point
 * functions turn pixels into places on a canvas or object.
 */
#include "engine/ui/Canvas.h"

#include <algorithm>
#include <tuple>

#include "engine/base/FirstUse.h"
#include "engine/graphics/Camera.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Frame.h"
#include "engine/ui/layout/LayoutPass.h"

namespace Engine {
namespace {

struct CanvasState {
    std::vector<Canvas*> canvases;  ///< all that have been created
    Vector2 screen;
};

CanvasState& Canvases() {
    static FirstUse<CanvasState> state;
    return state;
}

Vector2 ScreenSize() {
    return {float(Display::Width()), float(Display::Height())};
}

/// One scale for the whole screen: the smallest canvas just fits in.
float ScreenScale() {
    // A screen of 1600 x 1200 gives the smaller of 1.25 and 1.67, so a canvas is 1280 x 960 units
    // there.
    return std::min(ScreenSize().x / Canvas::SmallestScreen.x, ScreenSize().y / Canvas::SmallestScreen.y);
}

/// The sibling indices from the scene down: the order in which a scene lists its objects.
std::vector<int> PlaceInScene(const Transform& transform) {
    std::vector<int> place;
    for (const Transform* each = &transform; each; each = each->Parent()) place.push_back(each->SiblingIndex());
    // Vectors compare from the front, so the outermost index has to come first: {0, 2} sorts
    // before {0, 2, 1}, and that before {1}.
    std::ranges::reverse(place);
    return place;
}

/// Where the ray through a pixel meets the plane of an object, as far as the main camera sees it.
std::optional<Vector2> PointInWorld(const RectTransform& rect, Vector2 screenPoint) {
    const Camera* camera = Camera::Main();
    // Bit n of the mask stands for layer n.
    if (!camera || !(camera->LayerMask() >> rect.Owner().Layer() & 1)) return std::nullopt;
    const Camera::Ray ray = camera->RayThrough(screenPoint);
    // In the object's own space its plane is z = 0, so the ray is taken there as a start and a
    // way.
    const Vector3 start = rect.ToLocal(ray.origin);
    const Vector3 way = rect.ToLocal(ray.origin + ray.direction) - start;
    // Solves start.z + way.z * distance = 0: a start of -10 and a way of 2 give 5. A ray parallel
    // to the plane gets -1 and is dropped along with planes behind its origin.
    const float distance = way.z == 0 ? -1 : -start.z / way.z;
    if (distance < 0) return std::nullopt;
    return Vector2(start.x + way.x * distance, start.y + way.y * distance);
}

}  // namespace

DEFINE_TYPE(Canvas, BASES(UiPart) FIELDS(space, isInFront, order) CREATION_ORDER(-900'000))

int Canvas::Order() const {
    // An order of 0 that was set on purpose still counts, as the optional tells it from none.
    if (order) return *order;
    const Canvas* above = Above();
    return above ? above->Order() : 0;
}

void Canvas::SetSpace(CanvasSpace value) {
    space = value;
    CoverScreen();
}

Canvas* Canvas::Of(const Transform& transform) {
    // The object itself is looked at first, then its parents.
    for (const Transform* place = &transform; place; place = place->Parent())
        if (const RectTransform* rect = RectTransform::From(const_cast<Transform*>(place)))
            if (rect->parts.canvas) return rect->parts.canvas;
    return nullptr;
}

Canvas* Canvas::Above() const {
    const Transform* parent = GetTransform().Parent();
    return parent ? Of(*parent) : nullptr;
}

Canvas& Canvas::Root() const {
    const Canvas* root = this;
    while (const Canvas* above = root->Above()) root = above;
    return const_cast<Canvas&>(*root);
}

bool Canvas::IsShown() const {
    for (const Canvas* canvas = this; canvas; canvas = canvas->Above())
        if (!canvas->IsActive()) return false;
    return true;
}

bool Canvas::IsSeen() const {
    return IsActive() || (isLingering && Owner().IsActive());
}

float Canvas::PixelsPerUnit() const {
    return Space() == CanvasSpace::Screen ? ScreenScale() : 2;
}

std::vector<Canvas*> Canvas::Roots() {
    struct Root {
        Canvas* canvas;
        bool isOnScreen;
        int order;
        std::vector<int> place;
    };
    std::vector<Root> sorted;
    for (Canvas* canvas : Canvases().canvases)
        if (canvas->IsSeen() && canvas->IsRoot())
            sorted.push_back(
                {canvas, canvas->space == CanvasSpace::Screen, canvas->Order(), PlaceInScene(canvas->GetTransform())});
    // False sorts before true, so canvases in the world come first and those on the screen cover
    // them. Equal orders are settled by the place in the scene.
    std::ranges::sort(sorted, {}, [](const Root& root) { return std::tie(root.isOnScreen, root.order, root.place); });
    std::vector<Canvas*> roots;
    for (const Root& root : sorted) roots.push_back(root.canvas);
    return roots;
}

std::optional<Vector2> Canvas::PointUnder(Vector2 screenPoint) const {
    // Reads its own space, which counts for an outermost canvas; nested ones go by their root's.
    if (space == CanvasSpace::Screen) return screenPoint;
    return PointInWorld(GetRectTransform(), screenPoint);
}

std::optional<Vector2> Canvas::PointIn(const RectTransform& rect, Vector2 screenPoint) {
    const Canvas* canvas = Of(rect);
    if (canvas && canvas->Space() == CanvasSpace::World) return PointInWorld(rect, screenPoint);
    // Without a canvas the object is treated as one on the screen. Its own depth is used, since a
    // pixel has none.
    const Vector3 point = rect.ToLocal({screenPoint.x, screenPoint.y, rect.Position().z});
    return Vector2(point.x, point.y);
}

void Canvas::OnCreate() {
    std::vector<Canvas*>& canvases = Canvases().canvases;
    // The first canvas starts the watch on the screen. The subscription is static, so it is made
    // once and stays even if the list becomes empty and fills again.
    if (canvases.empty()) {
        static const Disposable following = Frame::At(Phase::Layout).Subscribe(&FollowScreen);
        Canvases().screen = ScreenSize();
    }
    canvases.push_back(this);
    GetRectTransform().parts.canvas = this;
    CoverScreen();
}

void Canvas::OnDestroy() {
    std::erase(Canvases().canvases, this);
    GetRectTransform().parts.canvas = nullptr;
}

void Canvas::OnEnable() {
    // Switching on or off is just announced: parts.canvas stays set, so Of() also finds a canvas
    // that is switched off.
    GetRectTransform().AnnounceCanvas();
}

void Canvas::OnDisable() {
    GetRectTransform().AnnounceCanvas();
}

void Canvas::OnParentChanged() {
    // A new parent can turn the canvas into an outermost one or bring another scale.
    CoverScreen();
}

void Canvas::CoverScreen() {
    if (space != CanvasSpace::Screen || !IsRoot()) return;
    RectTransform& rect = GetRectTransform();
    const float scale = ScreenScale();
    const Transform* parent = rect.Parent();
    // Dividing by the parent's scale cancels it: with a screen scale of 1.25 under a parent of 2,
    // the local scale is 0.625 and the world scale is 1.25 again.
    const Vector3 above = parent ? parent->WorldScale() : Vector3::One();
    rect.SetPivot({0.5f, 0.5f});
    rect.SetSize(ScreenSize() / scale);
    rect.SetPositionAndRotation(Vector3(ScreenSize().x, ScreenSize().y) / 2, {});
    rect.SetLocalScale({scale / above.x, scale / above.y, scale / above.z});
}

void Canvas::FollowScreen() {
    if (Canvases().screen.x == ScreenSize().x && Canvases().screen.y == ScreenSize().y) return;
    Canvases().screen = ScreenSize();
    // Runs over a copy, so that a canvas created meanwhile can't invalidate the loop.
    for (Canvas* canvas : std::vector(Canvases().canvases)) canvas->CoverScreen();
    LayoutPass::Settle();
}

}  // namespace Engine
