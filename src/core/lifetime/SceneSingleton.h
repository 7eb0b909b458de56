#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Scenes.h"

namespace Vrumble {

/// Base of a scene component T of which one may live at a time. The first becomes `Instance`; a later one switches
/// its whole scene object off and destroys it.
///
///     class SoundHandler : public SceneSingleton<SoundHandler> { DECLARE_TYPE(SoundHandler) … };
///     DEFINE_TYPE(SoundHandler, BASES(SceneSingleton<SoundHandler>))
template <class T>
class SceneSingleton : public Component {
    REFLECT_CLASS(SceneSingleton, BASES(Component) FIELDS(dontDestroyOnLoad))

    /// Empty before the first one's creation and after its end.
    static Handle<T> Instance() { return instance; }

protected:
    SceneSingleton() = default;

    /// The creation hook of the one that stays.
    virtual void OnAwake() {}

    void OnCreate() final {
        if (instance) {
            Owner().SetActive(false);
            Destroy(&Owner());
            return;
        }
        instance = static_cast<T*>(this);
        if (dontDestroyOnLoad) Scenes::Keep(Owner());
        OnAwake();
    }

    /// The scene object survives scene changes; it has to be a root.
    bool dontDestroyOnLoad = false;

private:
    inline static Handle<T> instance;
};

}  // namespace Vrumble
