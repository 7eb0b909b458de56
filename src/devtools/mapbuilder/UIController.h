#pragma once

#include <string>
#include <vector>

#include "devtools/mapbuilder/ResourceInspector.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// The browser of resources in the map builder. It reads the folders, and shows nothing of them yet.
class UIController final : public Component {
    DECLARE_TYPE(UIController)
public:
    const std::vector<std::string>& FolderNames() const { return folderNames; }

protected:
    void OnStart() override { folderNames = resourceInspector.GetFolders(); }

private:
    ResourceInspector resourceInspector;
    std::vector<std::string> folderNames;
};

}  // namespace Vrumble
