#pragma once

#include <string>
#include <utility>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// Walks down the folders of the built-in resources.
class ResourceInspector {
public:
    /// Ends with "/".
    std::string CurrentPath() const;
    /// The names of those right in the current one, sorted; none when that doesn't exist.
    std::vector<std::string> GetFolders() const;
    void GoTo(std::string folder) { AddFolderToPath(std::move(folder)); }
    void AddFolderToPath(std::string folder) { folderSequence.push_back(std::move(folder)); }

private:
    std::vector<std::string> folderSequence;
};

}  // namespace Vrumble
