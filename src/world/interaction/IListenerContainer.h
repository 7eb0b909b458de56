#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"
#include "world/interaction/IListener.h"

namespace Vrumble {

class IListenerContainer {
public:
    virtual ~IListenerContainer() = default;
    /// Listeners that are gone leave an empty handle.
    virtual std::vector<Handle<IListener>> GetListeners() const = 0;
    virtual void AddListener(IListener& listener) = 0;
};

}  // namespace Vrumble
