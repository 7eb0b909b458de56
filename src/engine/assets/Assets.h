#pragma once

#include <filesystem>
#include <string_view>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// Designer data under `resources/`, found by its path from there without extension ("Settings/FuelSettings").
/// Loading the same path again gives the same object. A missing file is nothing, and no error; a broken one raises
/// DataError with file and place.
///
/// T is an asset class, SceneObject for a template, or a component class for a template's component.
class Assets {
public:
    template <class T>
    static T* Load(std::string_view path) {
        return dynamic_cast<T*>(Load(path, TypeOf<T>()));
    }
    /// Every asset of the class in the folder itself, sorted by path; "/" at the end of the folder's name may be left
    /// out.
    template <class T>
    static std::vector<T*> LoadAll(std::string_view folder);

    static Object* Load(std::string_view path, const TypeInfo& type);
    static std::vector<Object*> LoadAll(std::string_view folder, const TypeInfo& type);

    /// A new asset of that type, outside the store.
    template <class T>
    static T* Create(std::string name) {
        return static_cast<T*>(Create(TypeOf<T>(), std::move(name)));
    }
    static Asset* Create(const TypeInfo& type, std::string name);
    /// A copy for run time: fields copied, referenced assets shared, run-time state fresh, the name kept.
    template <class T>
    static T* Copy(const T& source) {
        return static_cast<T*>(CopyAsset(source));
    }

    /// Whether there is a file of that path, whatever it makes.
    static bool Exists(std::string_view path);

    static const std::filesystem::path& Root();
    /// The program's resource folder at the start; tests set their own. Ends everything loaded so far.
    static void SetRoot(std::filesystem::path folder);
    /// Every file below the root, extension included, sorted. They are listed once: later ones go unnoticed.
    static std::vector<std::string> Files();
    /// What that very file makes, extension included. Raises DataError also for a kind of file that nothing reads.
    static Object* LoadFile(std::string_view file);

private:
    friend class OnDemand;

    static Asset* CopyAsset(const Asset& source);
    /// Has the files of that path fetched from the disk while the game goes on.
    static void Prepare(std::string_view path);
    /// A load that `Unload` may take back, unless the same asset is also loaded in another way.
    static Object* LoadForNow(std::string_view path, const TypeInfo& type);
    /// False when it has to stay for now because it is in use.
    static bool Unload(Asset& asset);
};

template <class T>
std::vector<T*> Assets::LoadAll(std::string_view folder) {
    std::vector<T*> result;
    for (Object* object : LoadAll(folder, TypeOf<T>())) result.push_back(static_cast<T*>(object));
    return result;
}

}  // namespace Engine
