/*
 * Keeps the added folders in the order of their adding and puts the root, asked for anew at each
 * call, first in the list but last when a file is located.
 */
#include "engine/assets/AssetFolders.h"

#include "engine/assets/Assets.h"
#include "engine/base/FirstUse.h"

namespace Engine {
namespace {

std::vector<std::filesystem::path>& AddedFolders() {
    static FirstUse<std::vector<std::filesystem::path>> folders;
    return folders;
}

}  // namespace

void AssetFolders::Add(std::filesystem::path folder) {
    AddedFolders().push_back(std::move(folder));
}

std::vector<std::filesystem::path> AssetFolders::All() {
    std::vector<std::filesystem::path> folders = AddedFolders();
    folders.insert(folders.begin(), Assets::Root());
    return folders;
}

std::filesystem::path AssetFolders::Locate(const std::filesystem::path& file) {
    // Earlier folders win; the root is the answer that is left, given without a look whether the
    // file exists there.
    for (const std::filesystem::path& folder : AddedFolders())
        if (std::filesystem::exists(folder / file)) return folder / file;
    return Assets::Root() / file;
}

}  // namespace Engine
