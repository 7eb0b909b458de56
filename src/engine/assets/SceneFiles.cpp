/*
 * Finds scenes by the index inside their files and builds their objects. ListSceneFiles reads the
 * index of each file in the scene folder and keeps the sorted list. ReadScene looks up the file's
 * name there, reads that file anew and has a TemplateReader first make the objects, then fill
 * their fields; it returns the roots only when both steps succeed.
 */
#include "engine/assets/SceneFiles.h"

#include <algorithm>
#include <filesystem>
#include <nlohmann/json.hpp>

#include "engine/assets/Assets.h"
#include "engine/assets/TemplateReader.h"
#include "engine/assets/ValueReader.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"

namespace Engine {
namespace {

constexpr std::string_view Folder = "Scenes/";

int ReadIndex(const DesignerFile& file) {
    file.AllowOnly(file.Root(), {"index", "objects"});
    const JsonValue* index = file.Member(file.Root(), "index");
    if (!index) file.Fail(file.Root(), "a scene needs an \"index\"");
    const int value = ValueReader(file).Read<int>(*index);
    if (value < 0) file.Fail(*index, "an index can't be negative");
    return value;
}

}  // namespace

std::vector<SceneFile> ListSceneFiles() {
    static FirstUse<std::vector<SceneFile>> known;
    static FirstUse<std::pair<std::filesystem::path, std::vector<std::string>>> knownFiles;
    const std::pair files(Assets::Root(), Assets::Files());
    // The list is reused while the root and the file names stay the same, so an index edited in a
    // file goes unnoticed until one of them changes.
    if (files == *knownFiles) return known;

    std::vector<SceneFile> scenes;
    for (const std::string& name : files.second) {
        if (!name.starts_with(Folder)) continue;
        const DesignerFile file(name);
        const int index = ReadIndex(file);
        const auto other = std::ranges::find(scenes, index, &SceneFile::index);
        if (other != scenes.end())
            file.Fail(*file.Member(file.Root(), "index"), "the scene '" + other->name + "' has the same index");
        scenes.push_back({index, std::filesystem::path(name).stem()});
    }
    std::ranges::sort(scenes, {}, &SceneFile::index);
    *knownFiles = files;
    // Reached only without an error; after one, the next call reads the files again.
    return *known = scenes;
}

std::vector<SceneObject*> ReadScene(int index) {
    const std::vector<SceneFile> scenes = ListSceneFiles();
    const auto scene = std::ranges::find(scenes, index, &SceneFile::index);
    if (scene == scenes.end()) throw ArgumentError("there is no scene with the index " + std::to_string(index));

    const DesignerFile file(std::string(Folder) + scene->name + ".json");
    // Called for its checks alone, which also refuse unknown members.
    ReadIndex(file);
    const JsonValue* objects = file.Member(file.Root(), "objects");
    if (!objects) return {};
    TemplateReader reader(file);
    std::vector<SceneObject*> roots = reader.MakeObjects(*objects);
    // MakeObjects has handed over the roots, so the reader no longer destroys them when Fill
    // fails.
    try {
        reader.Fill();
    } catch (...) {
        for (SceneObject* root : roots) DestroyNow(root);
        throw;
    }
    return roots;
}

}  // namespace Engine
