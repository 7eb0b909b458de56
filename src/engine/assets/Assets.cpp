/*
 * Finds assets by path, loads them and hands out the same object while it lives. A request goes
 * from `Assets` to the one AssetStore, which looks the path up in its listing of the folders and
 * tries the path's files in order. A designed JSON file is read field by field, anything else goes
 * to a loader registered for its extension. Folders have to be added before the first lookup,
 * since a listing that found files is kept until the root changes.
 */
#include "engine/assets/Assets.h"

#include <algorithm>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/assets/AssetFolders.h"
#include "engine/assets/AssetLoader.h"
#include "engine/assets/DesignerFile.h"
#include "engine/assets/TemplateReader.h"
#include "engine/assets/ValueReader.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Files.h"
#include "engine/types/Copy.h"

namespace Engine {
namespace {

namespace fs = std::filesystem;

/// Texts in JSON form that the game's own code parses.
constexpr std::string_view TextFolder = "Configs/";

// A static inside the function exists as soon as it is asked for, so loaders that are static
// objects in other source files can register whatever the order in which those files are
// initialised.
std::vector<const AssetLoader*>& Loaders() {
    static FirstUse<std::vector<const AssetLoader*>> loaders;
    return loaders;
}

std::vector<const AssetLoader*> LoadersOf(std::string_view extension) {
    std::vector<const AssetLoader*> result;
    for (const AssetLoader* loader : Loaders())
        if (loader->extension == extension) result.push_back(loader);
    // Registration order depends on the order of static initialisation across files; sorting by
    // class name makes the choice between several loaders the same in every build.
    std::ranges::sort(result, {}, [](const AssetLoader* loader) { return loader->type().name; });
    return result;
}

std::string WithoutExtension(const fs::path& file) {
    return (file.parent_path() / file.stem()).generic_string();
}

/// The object itself, or the component of a template that was asked for.
Object* As(const TypeInfo& wanted, Object* object) {
    // A template is a SceneObject, so a request for a component class fails this test and gets the
    // first component that fits.
    if (object->GetType().Is(wanted)) return object;
    if (const auto* tree = dynamic_cast<const SceneObject*>(object))
        for (Component* component : tree->Components())
            if (component->GetType().Is(wanted)) return component;
    return nullptr;
}

}  // namespace

/// Everything that was loaded, and where more can be found.
class AssetStore {
public:
    static AssetStore& Current() {
        static FirstUse<AssetStore> store;
        return store;
    }

    const fs::path& Root() {
        if (root.empty()) root = Files::ResourceFolder();
        return root;
    }

    void SetRoot(fs::path folder) {
        // The map is emptied before anything is destroyed, so nothing can be found in it
        // meanwhile. Kept assets and those in use go too.
        for (const auto& [key, entry] : std::exchange(entries, {})) DestroyNow(entry.object);
        root = std::move(folder);
        paths.clear();
    }

    /// The files of each path, extension included.
    const std::map<std::string, std::vector<std::string>, std::less<>>& Paths() {
        // An empty listing counts as not made yet, so it is tried again at the next call.
        if (!paths.empty() || !fs::is_directory(Root())) return paths;
        for (const fs::path& folder : AssetFolders::All()) {
            for (const fs::directory_entry& entry : fs::recursive_directory_iterator(folder)) {
                // Taken relative to its own folder, a file of an added folder gets the same kind
                // of path as one below the root.
                const std::string file = entry.path().lexically_relative(folder).generic_string();
                if (entry.is_regular_file() && Files::IsListed(entry.path()))
                    paths[WithoutExtension(file)].push_back(file);
            }
        }
        // Directory iteration has no fixed order; sorting settles which file of a path `Load`
        // tries first.
        for (auto& [path, files] : paths) std::ranges::sort(files);
        return paths;
    }

    Object* Load(std::string_view path, const TypeInfo& wanted, bool keep) {
        const auto found = Paths().find(path);
        if (found == Paths().end()) return nullptr;
        // Files may share a path, as "Sound/Theme.json" and "Sound/Theme.txt" do. One that can't
        // give the wanted type returns null and the next is tried, but an error ends the search.
        for (const std::string& file : found->second)
            if (Object* object = LoadFile(file, wanted, keep)) return object;
        return nullptr;
    }

    Object* LoadFile(const std::string& file, const TypeInfo& wanted, bool keep) {
        const std::string extension = fs::path(file).extension().string();
        if (extension == ".json" && !file.starts_with(TextFolder)) return LoadDesigned(file, wanted, keep);

        // JSON below the text folder is read by the loaders of ".txt". Extensions are compared
        // exactly, so upper case finds no loader.
        for (const AssetLoader* loader : LoadersOf(extension == ".json" ? ".txt" : extension)) {
            if (!loader->type().Is(wanted)) continue;
            // The class is part of the key because one file may be loaded as several classes, each
            // an object of its own.
            const std::string key = file + ' ' + std::string(loader->type().name);
            if (Object* object = Find(key, keep)) return object;
            Asset* asset = loader->make(Root() / file);
            Place(*asset, file);
            Publish(key, asset, keep);
            return asset;
        }
        return nullptr;
    }

    // False means only that the asset is in use. A kept asset, or one that the store doesn't hold,
    // stays untouched and still gives true.
    bool Unload(Asset& asset) {
        const auto entry =
            std::ranges::find(entries, &asset, [](const auto& pair) { return pair.second.object.Get(); });
        if (entry == entries.end() || entry->second.kept) return true;
        if (asset.IsInUse()) return false;
        // The entry goes first, so the store no longer offers the asset while it is destroyed.
        entries.erase(entry);
        DestroyNow(&asset);
        return true;
    }

private:
    struct Entry {
        Handle<Object> object;  ///< somebody may destroy what was loaded; the next load makes it anew
        bool kept = false;
    };

    /// One load, with the loads that it causes. What they make may refer to each other before it is complete, so a
    /// failure takes all of it back.
    class Attempt {
    public:
        // Attempts nest, and each remembers where its part of `published` begins. If the outer one
        // starts at 0 and publishes A, the inner one starts at 1 and publishes B. A failing inner
        // one takes back B alone; if it succeeds and the outer one fails later, both go.
        explicit Attempt(AssetStore& store) : store(store), first(store.published.size()) { ++store.attempts; }
        ~Attempt() {
            if (!succeeded) {
                for (std::size_t i = first; i < store.published.size(); ++i)
                    DestroyNow(store.entries.extract(store.published[i]).mapped().object);
                store.published.resize(first);
            }
            // The keys are needed until the outermost attempt ends, since it may still fail after
            // inner ones have succeeded.
            if (--store.attempts == 0) store.published.clear();
        }
        Attempt(const Attempt&) = delete;
        Attempt& operator=(const Attempt&) = delete;

        void Succeed() { succeeded = true; }

    private:
        AssetStore& store;
        std::size_t first;
        bool succeeded = false;
    };

    Object* Find(const std::string& key, bool keep) {
        const auto found = entries.find(key);
        if (found == entries.end() || !found->second.object) return nullptr;
        // Once kept, an asset stays kept: a later load that is only for now doesn't undo it.
        found->second.kept |= keep;
        return found->second.object;
    }

    void Publish(const std::string& key, Object* object, bool keep) {
        // This also replaces an entry whose object has been destroyed, along with its old `kept`.
        entries[key] = {object, keep};
        // Outside an attempt nothing would take the key back. Within one, assets made by plain
        // loaders are recorded too, whereas those found already loaded are not and so survive a
        // failure.
        if (attempts > 0) published.push_back(key);
    }

    static void Place(Asset& asset, const fs::path& file) {
        // "Sound/Theme.txt" gets the name "Theme" and the path "Sound/Theme".
        asset.name = file.stem();
        asset.path = WithoutExtension(file);
    }

    Object* LoadDesigned(const std::string& file, const TypeInfo& wanted, bool keep) {
        if (Object* object = Find(file, keep)) return As(wanted, object);

        const DesignerFile document(file);
        const JsonValue& root = document.Root();
        Attempt attempt(*this);
        Object* object = nullptr;
        // A "type" marks an asset with fields; without it the file is a template.
        if (const JsonValue* typeName = document.Member(root, "type")) {
            const TypeInfo& type = ValueReader(document).ReadType(*typeName, TypeOf<Asset>());
            // Nothing has been made yet, so the attempt has nothing to take back.
            if (!type.Is(wanted)) return nullptr;
            Asset* asset = Assets::Create(type, "");
            Place(*asset, file);
            // Published before its fields are read: if they lead back to this file, `Find` returns
            // the unfinished object instead of loading it again without end.
            Publish(file, object = asset, keep);
            ValueReader(document).ReadFields(root, *asset, {"type"});
        } else {
            // A template serves a request for SceneObject, for one of its bases or for a
            // component. Others are turned away before anything is built.
            if (!TypeOf<SceneObject>().Is(wanted) && !wanted.Is(TypeOf<Component>())) return nullptr;
            TemplateReader reader(document);
            object = reader.MakeTemplate();
            Publish(file, object, keep);
            reader.Fill();
        }
        attempt.Succeed();
        return As(wanted, object);
    }

    fs::path root;
    std::map<std::string, std::vector<std::string>, std::less<>> paths;
    std::map<std::string, Entry> entries;  ///< by file, and class where several may be made of one
    std::vector<std::string> published;    ///< by the attempts under way, in order
    int attempts = 0;
};

AssetLoader::AssetLoader(std::string_view extension, TypeGetter type, Make make)
    : extension(extension), type(type), make(make) {
    // The list holds the address, so a loader has to stay where it is for as long as anything is
    // loaded.
    Loaders().push_back(this);
}

Object* Assets::Load(std::string_view path, const TypeInfo& type) {
    return AssetStore::Current().Load(path, type, true);
}

std::vector<Object*> Assets::LoadAll(std::string_view folder, const TypeInfo& type) {
    // With the slash, "Sound" doesn't match "SoundEffects/Rain". The sorted map keeps the matches
    // in one run, and a further slash after the start means a subfolder, which is left out. An
    // empty folder name takes the files directly in the root.
    std::string start(folder);
    if (!start.empty() && !start.ends_with('/')) start += '/';
    std::vector<Object*> result;
    const auto& paths = AssetStore::Current().Paths();
    for (auto path = paths.lower_bound(start); path != paths.end() && path->first.starts_with(start); ++path)
        if (path->first.find('/', start.size()) == std::string::npos)
            if (Object* object = Load(path->first, type)) result.push_back(object);
    return result;
}

Asset* Assets::Create(const TypeInfo& type, std::string name) {
    // The cast below relies on the type being an Asset.
    if (!type.create || !type.Is(TypeOf<Asset>()))
        throw ArgumentError("can't make an asset of type " + std::string(type.name));
    auto* asset = static_cast<Asset*>(type.create());
    asset->SetName(std::move(name));
    return asset;
}

Asset* Assets::CopyAsset(const Asset& source) {
    // The copy isn't entered in the store, so a load never returns it and `Unload` leaves it
    // alone.
    Asset* copy = Create(source.GetType(), source.Name());
    const TypeInfo& type = source.GetType();
    CopyFields(type, type.fromObject(copy), type.fromObject(const_cast<Asset*>(&source)));
    return copy;
}

bool Assets::Exists(std::string_view path) {
    return AssetStore::Current().Paths().contains(path);
}

const fs::path& Assets::Root() {
    return AssetStore::Current().Root();
}

void Assets::SetRoot(fs::path folder) {
    AssetStore::Current().SetRoot(std::move(folder));
}

std::vector<std::string> Assets::Files() {
    std::vector<std::string> result;
    for (const auto& [path, files] : AssetStore::Current().Paths())
        result.insert(result.end(), files.begin(), files.end());
    // The order of paths isn't that of files: "a" comes before "a-b", but "a-b.txt" before
    // "a.txt".
    std::ranges::sort(result);
    return result;
}

Object* Assets::LoadFile(std::string_view file) {
    // Any class will do here, so among several loaders the first by class name is taken.
    Object* object = AssetStore::Current().LoadFile(std::string(file), TypeOf<Object>(), true);
    if (!object) throw DataError(std::string(file) + ": nothing reads this kind of file");
    return object;
}

void Assets::Prepare(std::string_view path) {
    const auto& paths = AssetStore::Current().Paths();
    const auto found = paths.find(path);
    // An unknown path is passed over in silence; otherwise all files of the path are prepared, as
    // it isn't known yet which one a load will use.
    if (found == paths.end()) return;
    for (const std::string& file : found->second) Files::Prepare(Root() / file);
}

Object* Assets::LoadForNow(std::string_view path, const TypeInfo& type) {
    // Not kept, so `Unload` may destroy it, unless a `Load` of the same asset has pinned it before
    // or does so later.
    return AssetStore::Current().Load(path, type, false);
}

bool Assets::Unload(Asset& asset) {
    return AssetStore::Current().Unload(asset);
}

}  // namespace Engine
