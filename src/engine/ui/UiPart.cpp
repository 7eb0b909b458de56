/*
 * Gives UI components their object's transform as a RectTransform, and raises an error naming
 * object and component when there is none.
 */
#include "engine/ui/UiPart.h"

#include "engine/base/Error.h"

namespace Engine {

DEFINE_TYPE(UiPart, BASES(Component))

RectTransform& UiPart::GetRectTransform() const {
    RectTransform* rect = RectTransform::From(&GetTransform());
    if (!rect)
        throw InvalidOperationError("\"" + Name() + "\" needs a RectTransform for its " + std::string(GetType().name));
    return *rect;
}

}  // namespace Engine
