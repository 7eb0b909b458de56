/*
 * Builds a path from the resource root and the folders entered so far, and reads its subfolders
 * from the disk at each call.
 */
#include "devtools/mapbuilder/ResourceInspector.h"

#include <algorithm>
#include <filesystem>

#include "engine/assets/Assets.h"

namespace Vrumble {

std::string ResourceInspector::CurrentPath() const {
    std::string path = (Assets::Root() / "").string();
    for (const std::string& folder : folderSequence) path += folder + "/";
    return path;
}

std::vector<std::string> ResourceInspector::GetFolders() const {
    std::vector<std::string> names;
    // Takes the error of a folder that can't be opened, so the loop has no entries instead of
    // throwing.
    std::error_code missing;
    for (const auto& entry : std::filesystem::directory_iterator(CurrentPath(), missing))
        if (entry.is_directory()) names.push_back(entry.path().filename().string());
    std::ranges::sort(names);
    return names;
}

}  // namespace Vrumble
