#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/assets/Assets.h"
#include "engine/ui/Sprite.h"

namespace Vrumble {

/// Built-in resources by the folder that each kind has. What is missing is null, and no error.
class ResourceLoader {
public:
    static constexpr const char* CSVFolderName = "CSV/";
    static constexpr const char* SpritesFolderName = "Sprites/";
    static constexpr const char* TemplatesFolderName = "Prefabs/";

    static TextAsset* LoadCSV(const std::string& path) { return LoadText(CSVFolderName + path); }
    static TextAsset* LoadText(const std::string& path) { return Load<TextAsset>(path); }

    static Sprite* LoadSprite(const std::string& path) { return Load<Sprite>(SpritesFolderName + path); }

    /// T is SceneObject or a component class.
    template <class T = SceneObject>
    static T* LoadTemplate(const std::string& path) {
        return Load<T>(TemplatesFolderName + path);
    }
    template <class T = SceneObject>
    static std::vector<T*> LoadAllTemplates(const std::string& folderName) {
        return LoadAll<T>(TemplatesFolderName + folderName);
    }

    template <class T>
    static T* Load(const std::string& path) {
        return Assets::Load<T>(path);
    }
    template <class T>
    static std::vector<T*> LoadAll(const std::string& folderName) {
        return Assets::LoadAll<T>(folderName);
    }

    /// What editors may offer to choose from. The game offers none.
    static std::vector<std::string> GetAllResourceFolders() { return {}; }
};

}  // namespace Vrumble
