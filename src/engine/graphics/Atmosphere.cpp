/*
 * Lists the enabled atmospheres in the order they were switched on; the last one is current, and
 * disabling it brings back the one before.
 */
#include "engine/graphics/Atmosphere.h"

#include "engine/graphics/drawing/ActiveList.h"

namespace Engine {

DEFINE_TYPE(Atmosphere, BASES(Component) FIELDS(sky, ground, fog, fogFrom, fogTo, fogMost, night))

const Atmosphere* Atmosphere::Current() {
    return ActiveList<Atmosphere>().empty() ? nullptr : ActiveList<Atmosphere>().back();
}

void Atmosphere::OnEnable() {
    ActiveList<Atmosphere>().push_back(this);
}

void Atmosphere::OnDisable() {
    std::erase(ActiveList<Atmosphere>(), this);
}

}  // namespace Engine
