#pragma once

#include "core/scene/ComponentsSearchDepth.h"
#include "world/interaction/BaseInteractableObject.h"

namespace Vrumble {

/// Finds what a thing's own lists can't name, such as other things that are its triggers, and adds it before the thing
/// starts.
class AdditionalInitializer : public Component {
    DECLARE_TYPE(AdditionalInitializer)
protected:
    /// The container of the named thing, else of the named object, else of its own object; null when there is none.
    template <class TContainer>
    TContainer* FindContainer() const;

    ComponentsSearchDepth searchDepth = ComponentsSearchDepth::All;

private:
    Handle<BaseInteractableObject> interactableObject;
    Handle<SceneObject> interactableHolder;
};

class AdditionalTriggersInitializer final : public AdditionalInitializer {
    DECLARE_TYPE(AdditionalTriggersInitializer)
protected:
    void OnCreate() override;
};

class AdditionalListenersInitializer final : public AdditionalInitializer {
    DECLARE_TYPE(AdditionalListenersInitializer)
protected:
    void OnCreate() override;
};

}  // namespace Vrumble
