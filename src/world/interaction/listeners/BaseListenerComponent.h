#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "world/interaction/IListener.h"
#include "world/interaction/validators/InteractionValidator.h"

namespace Vrumble {

/// Base of the components that do something when a thing was touched, if their own conditions hold.
class BaseListenerComponent : public Component, public IListener {
    DECLARE_TYPE(BaseListenerComponent)
public:
    void OnInteract(const Interaction& interaction) override;

protected:
    virtual void OnValidationSucceed(const Interaction&) {}
    virtual void OnValidationFailed(const Interaction&) {}
    virtual bool Validate(const Interaction& interaction) const;

private:
    bool once = false;  ///< the first touch that it accepts is the last
    std::vector<Handle<InteractionValidator>> validators;

    bool _isDone = false;
};

}  // namespace Vrumble
