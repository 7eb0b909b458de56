/*
 * Keeps the enabled contact shadows in one shared list, in order of enabling; `AllActive` returns
 * the list itself, so it changes as components come and go.
 */
#include "engine/graphics/ContactShadow.h"

#include "engine/graphics/drawing/ActiveList.h"

namespace Engine {

DEFINE_TYPE(ContactShadow, BASES(Component) FIELDS(size, edge, strength, height))

const std::vector<ContactShadow*>& ContactShadow::AllActive() {
    return ActiveList<ContactShadow>();
}

void ContactShadow::OnEnable() {
    ActiveList<ContactShadow>().push_back(this);
}

void ContactShadow::OnDisable() {
    std::erase(ActiveList<ContactShadow>(), this);
}

}  // namespace Engine
