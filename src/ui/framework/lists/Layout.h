#pragma once

#include <vector>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/math/Vector2.h"

namespace Engine {
class RectTransform;
}

namespace Vrumble {

/// Puts pieces of the UI in their places.
class ILayout {
public:
    virtual ~ILayout() = default;
    virtual void Arrange(const std::vector<RectTransform*>& items) = 0;
};

/// Knows the place of each item.
class ILayoutProvider {
public:
    virtual ~ILayoutProvider() = default;
    virtual Vector2 GetPosition() const = 0;
};

/// Base of layouts that designers put on an object.
class Layout : public DisposableBehaviour, public ILayout {
    DECLARE_TYPE(Layout)
protected:
    Layout() = default;
};

}  // namespace Vrumble
