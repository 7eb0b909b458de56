#pragma once

#include <optional>
#include <vector>

#include "engine/ui/UiPart.h"

namespace Engine {

enum class CanvasSpace {
    Screen,  ///< covers the picture; its world is counted in pixels from the lower left corner
    World,   ///< stands in the scene, where cameras see it
};
ENUM_NAMES(CanvasSpace, Screen, World)

/// Shows the graphics of its object and of all below. Switched off it shows nothing and takes no presses, while its
/// objects go on. Canvases lie inside others where a part of the UI comes and goes by itself.
class Canvas final : public UiPart {
    DECLARE_TYPE(Canvas)
public:
    /// Units that the screen has at least. A screen of another shape has more of them along one side.
    static constexpr Vector2 SmallestScreen{1280, 720};

    /// Canvases of a higher order cover the others. One inside another has the other's order until it is given its own;
    /// it lies among its siblings then.
    int Order() const;
    void SetOrder(int value) { order = value; }
    CanvasSpace Space() const { return Root().space; }
    void SetSpace(CanvasSpace value);
    /// Whether a canvas in the world is seen in front of all that stands there, too.
    bool IsInFront() const { return isInFront; }

    /// The outermost canvas above this one, or itself.
    Canvas& Root() const;
    bool IsRoot() const { return Above() == nullptr; }
    /// Whether it is active and so are all canvases above it.
    bool IsShown() const;
    /// Opacity of everything in the group.
    float Alpha() const { return alpha; }
    void SetAlpha(float value) { alpha = value; }
    /// Switched off it is still seen, though it takes no presses: so that it can fade.
    void SetLingering(bool value) { isLingering = value; }
    /// Pixels for each of its units. A canvas in the world has no fixed number and assumes 2.
    float PixelsPerUnit() const;

    /// Where a pixel of the screen lies in the plane that CanvasContent describes; nothing when it is beside it.
    std::optional<Vector2> PointUnder(Vector2 screenPoint) const;
    /// Where it lies in the own space of a UI object.
    static std::optional<Vector2> PointIn(const RectTransform& rect, Vector2 screenPoint);

    /// The nearest canvas above a UI object, which may be its own. Null when there is none.
    static Canvas* Of(const Transform& transform);
    /// Outermost canvases that can be seen, those that cover others last.
    static std::vector<Canvas*> Roots();

protected:
    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnDestroy() override;
    void OnParentChanged() override;

private:
    friend class CanvasContent;

    Canvas* Above() const;
    void CoverScreen();
    static void FollowScreen();
    bool IsSeen() const;

    CanvasSpace space = CanvasSpace::Screen;
    bool isInFront = false;
    std::optional<int> order;
    float alpha = 1;
    bool isLingering = false;
};

}  // namespace Engine
