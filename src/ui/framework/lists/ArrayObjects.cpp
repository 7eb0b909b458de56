#include "ui/framework/lists/ArrayObjects.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(ArrayObjects, BASES(Component) FIELDS(_parent, _object) CALLS(SetCount))

void ArrayObjects::SetCount(int count) {
    const std::vector<Transform*>& children = _parent->Children();
    const std::size_t wanted = static_cast<std::size_t>(std::max(count, 0));
    while (children.size() > wanted) DestroyNow(&children.back()->Owner());
    while (children.size() < wanted) {
        if (!_object) throw InvalidOperationError("\"" + Name() + "\" has nothing to make copies of");
        Instantiate(*_object, _parent.Get());
    }
}

}  // namespace Vrumble
