#pragma once

#include <filesystem>
#include <vector>

/// Further folders of templates, settings and animations, seen as if their files lay below `Assets::Root()`.
namespace Engine::AssetFolders {

/// Call it before anything is loaded: the files are listed once.
void Add(std::filesystem::path folder);
/// The root, and then the added folders.
std::vector<std::filesystem::path> All();
/// Where a file, named from the root, really lies. Below the root when no folder has it.
std::filesystem::path Locate(const std::filesystem::path& file);

}  // namespace Engine::AssetFolders
