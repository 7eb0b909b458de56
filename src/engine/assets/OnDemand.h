#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/assets/AssetReference.h"
#include "engine/scene/Object.h"

namespace Engine {

/// One load on demand, under way or done. Copies share it.
class AssetOperation {
public:
    AssetOperation() = default;

    /// False for one that was never started, and after the release of its reference.
    bool IsValid() const;
    bool IsDone() const;

    /// What was loaded. Null while the load runs, after a failure, and once the object is gone.
    template <class T>
    T* Result() const {
        const std::vector<T*> results = Results<T>();
        return results.empty() ? nullptr : results.front();
    }
    /// Loads everything a label stands for, in its order, less what failed.
    template <class T>
    std::vector<T*> Results() const;

    using Callback = std::function<void(const AssetOperation&)>;
    /// Calls back once, whether the load succeeds or not: at once when it is done, else in the frame in which it ends.
    void WhenDone(Callback callback) const;

private:
    friend class OnDemand;
    struct State;

    explicit AssetOperation(std::shared_ptr<State> state) : state(std::move(state)) {}
    std::vector<Object*> LiveResults() const;

    std::shared_ptr<State> state;
};

/// Loads assets in the background of the game: a load takes at least until the next frame, and one frame loads at most
/// one asset. What fails goes to the console and leaves its operation without a result; the next request tries again.
///
/// T is an asset class, SceneObject for a template, or a component class for a template's component.
class OnDemand {
public:
    /// Joins the reference's load when it has one that runs or succeeded; references to the same asset share it.
    template <class T>
    static AssetOperation Load(const AssetReference& reference) {
        return Load(reference, TypeOf<T>());
    }
    /// Loads an asset by its path as text. Each call is a load of its own; the asset stays loaded.
    template <class T>
    static AssetOperation LoadPath(std::string_view path) {
        return LoadPath(path, TypeOf<T>());
    }
    /// Every asset of the class that `Labels/<label>.txt` lists: a path on each line, or a folder's with "/" at the
    /// end.
    template <class T>
    static AssetOperation LoadLabel(std::string_view label) {
        return LoadLabel(label, TypeOf<T>());
    }

    /// The load that was started for this reference; not valid when there was none since the last release.
    static AssetOperation Find(const AssetReference& reference);
    /// Forgets the reference's load; one that still runs ends with nothing. The asset leaves the memory unless it was
    /// also loaded in another way, and not while it is in use.
    static void Release(const AssetReference& reference);

    static AssetOperation Load(const AssetReference& reference, const TypeInfo& type);
    static AssetOperation LoadPath(std::string_view path, const TypeInfo& type);
    static AssetOperation LoadLabel(std::string_view label, const TypeInfo& type);

private:
    class Queue;
};

template <class T>
std::vector<T*> AssetOperation::Results() const {
    std::vector<T*> results;
    for (Object* object : LiveResults())
        if (T* result = dynamic_cast<T*>(object)) results.push_back(result);
    return results;
}

}  // namespace Engine
