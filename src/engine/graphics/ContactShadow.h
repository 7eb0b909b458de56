#pragma once

#include <vector>

#include "engine/math/Vector2.h"
#include "engine/scene/Component.h"

namespace Engine {

/// The soft darkness under a thing that touches the ground. Without it things seem to hover.
class ContactShadow final : public Component {
    DECLARE_TYPE(ContactShadow)
public:
    Vector2 size{3, 5.3f};   ///< width and length on the ground in metres, the soft edge included
    float edge = 1;          ///< width of the soft edge; half the size makes a round spot
    float strength = 0.55f;  ///< 0 is nothing, 1 is ink
    float height = 0.02f;    ///< above the object's place

    static const std::vector<ContactShadow*>& AllActive();

protected:
    void OnEnable() override;
    void OnDisable() override;
};

}  // namespace Engine
