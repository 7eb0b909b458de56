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

/// A folder's button in the browser of resources.
class FolderBrowseItem final : public Component {
    DECLARE_TYPE(FolderBrowseItem)
public:
    void Init(const std::string& labelText, std::function<void()> action);
    void Click();

private:
    Handle<Text> label;

    std::function<void()> onClick;
};

}  // namespace Vrumble
