#pragma once

#include <string>

#include "core/Vrumble.h"

namespace Engine {
class Sprite;
}

namespace Vrumble {

/// Whatever the UI shows as an icon with a text: rewards, prices, quests, places.
class IShowable {
public:
    virtual ~IShowable() = default;
    /// Null when it has none.
    virtual Sprite* GetIcon() const = 0;
    /// The name that players see.
    virtual std::string Info() const = 0;
};

}  // namespace Vrumble
