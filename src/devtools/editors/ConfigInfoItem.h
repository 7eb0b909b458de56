#pragma once

#include <functional>
#include <string>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Text;
}  // namespace Engine

namespace Vrumble {

/// One file in the library of car configurations.
class ConfigInfoItem final : public Component {
    DECLARE_TYPE(ConfigInfoItem)
public:
    using Action = std::function<void()>;

    void Init(const std::string& name, const std::string& info, Action overwriteAction, Action loadAction,
              Action renameAction);

    // The buttons call these.

    void Owerwrite() { Call(onOverwrite); }
    void Load() { Call(onLoad); }
    void Rename() { Call(onRename); }

private:
    /// Calls a copy of the action, which may give the row other ones.
    static void Call(Action action) {
        if (action) action();
    }

    Handle<Text> fileName;
    Handle<Text> diffsView;

    Action onOverwrite;
    Action onLoad;
    Action onRename;
};

}  // namespace Vrumble
