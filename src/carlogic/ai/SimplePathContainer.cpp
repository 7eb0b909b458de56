#include "carlogic/ai/SimplePathContainer.h"

namespace Vrumble {

DEFINE_TYPE(SimplePathContainer, BASES(Component) FIELDS(points, pathMode, accuracyError))

SimplePath& SimplePathContainer::CachedPath() {
    if (!cachedPath) RecreatePath();
    return *cachedPath;
}

}  // namespace Vrumble
