/*
 * Spreads asset loads over frames through one shared queue. Load, LoadPath and LoadLabel add a
 * state to its end; Step, run in the frame phase, works on the front one until its paths are used
 * up, then marks it done and calls back. An AssetOperation is a shared pointer to such a state, so
 * its copies see the same progress. Only loads by reference are remembered by path and can be
 * released; their assets then wait in a list that Step tries to unload.
 */
#include "engine/assets/OnDemand.h"

#include <algorithm>
#include <deque>
#include <map>

#include "engine/assets/Assets.h"
#include "engine/assets/Label.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Console.h"
#include "engine/scene/Handle.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"

namespace Engine {

struct AssetOperation::State {
    const TypeInfo* type = nullptr;
    std::deque<std::string> paths;  ///< still to load
    // False for a load by reference, whose asset may be unloaded after the release.
    bool keep = true;
    bool released = false;
    bool done = false;
    std::int64_t firstFrame = 0;  ///< in which it may go on
    std::vector<Handle<Object>> results;
    std::vector<Callback> callbacks;
};

/// The loads under way, one asset a frame, first come, first served.
class OnDemand::Queue {
public:
    static Queue& Current() {
        static FirstUse<Queue> queue;
        // The first use hooks Step into the frame; the flag keeps later ones from doing so again.
        if (!queue->subscribed) {
            queue->subscribed = true;
            Frame::At(Phase::Frame).Subscribe([] { Current().Step(); }).KeepForever();
        }
        return queue;
    }

    AssetOperation Add(const TypeInfo& type, std::deque<std::string> paths, bool keep) {
        auto state = std::make_shared<AssetOperation::State>();
        state->type = &type;
        state->paths = std::move(paths);
        state->keep = keep;
        // A load added in frame 10 starts in 11 at the earliest. With three paths and nothing
        // ahead of it, it ends in 13, and the next in line starts in 14.
        state->firstFrame = Time::FrameNumber() + 1;
        if (!state->paths.empty()) Assets::Prepare(state->paths.front());
        running.push_back(state);
        return AssetOperation(state);
    }

    std::map<std::string, AssetOperation> byReference;
    std::vector<Handle<Asset>> released;

private:
    void Step() {
        // An asset still in use stays in the list and is tried again in the next step.
        std::erase_if(released, [](const Handle<Asset>& asset) { return !asset || Assets::Unload(*asset); });
        if (running.empty() || running.front()->firstFrame > Time::FrameNumber()) return;

        const std::shared_ptr<AssetOperation::State> state = running.front();
        if (!state->paths.empty()) {
            // Taken off before the load, so a path that fails is not tried again.
            const std::string path = std::move(state->paths.front());
            state->paths.pop_front();
            Guarded([&] {
                Object* object =
                    state->keep ? Assets::Load(path, *state->type) : Assets::LoadForNow(path, *state->type);
                if (object) state->results.push_back(object);
            });
        }
        if (!state->paths.empty()) return Assets::Prepare(state->paths.front());
        running.pop_front();
        // Set before the callbacks run, so that a WhenDone inside one of them calls back at once
        // instead of joining a list that has already been emptied.
        state->done = true;
        for (const AssetOperation::Callback& callback : std::exchange(state->callbacks, {}))
            Guarded([&] { callback(AssetOperation(state)); });
    }

    std::deque<std::shared_ptr<AssetOperation::State>> running;
    bool subscribed = false;
};

const TypeInfo& TypeTraits<AssetReference>::Get() {
    static const TextAccess access{
        .get = [](const void* reference) -> std::string_view {
            return static_cast<const AssetReference*>(reference)->Path();
        },
        .set =
            [](void* reference, std::string_view path) {
                *static_cast<AssetReference*>(reference) = AssetReference(std::string(path));
            },
    };
    static const TypeInfo type = Detail::MakeType<AssetReference>("asset reference", TypeKind::Text,
                                                                  [](TypeInfo& info) { info.text = &access; });
    return type;
}

bool AssetOperation::IsValid() const {
    return state && !state->released;
}

bool AssetOperation::IsDone() const {
    return state && state->done;
}

void AssetOperation::WhenDone(Callback callback) const {
    if (!state) throw InvalidOperationError("this load was never started");
    if (state->done) {
        callback(*this);
    } else {
        state->callbacks.push_back(std::move(callback));
    }
}

std::vector<Object*> AssetOperation::LiveResults() const {
    std::vector<Object*> objects;
    if (!IsValid() || !IsDone()) return objects;
    for (const Handle<Object>& result : state->results)
        if (result) objects.push_back(result);
    return objects;
}

AssetOperation OnDemand::Find(const AssetReference& reference) {
    const auto& operations = Queue::Current().byReference;
    const auto found = operations.find(reference.Path());
    return found == operations.end() ? AssetOperation() : found->second;
}

AssetOperation OnDemand::Load(const AssetReference& reference, const TypeInfo& type) {
    Queue& queue = Queue::Current();
    AssetOperation& operation = queue.byReference[reference.Path()];
    // Also true when the asset was loaded but is gone since; a new load starts then too.
    const bool failed = operation.IsDone() && operation.LiveResults().empty();
    if (operation.IsValid() && !failed) return operation;
    // Takes the asset off the list to unload, or Step could still remove it although it is wanted
    // again.
    std::erase_if(queue.released, [&](const auto& asset) { return asset && asset->Path() == reference.Path(); });
    return operation = queue.Add(type, {reference.Path()}, false);
}

void OnDemand::Release(const AssetReference& reference) {
    Queue& queue = Queue::Current();
    const auto found = queue.byReference.find(reference.Path());
    if (found == queue.byReference.end()) return;
    const std::shared_ptr<AssetOperation::State> state = found->second.state;
    queue.byReference.erase(found);
    // Has to come before released is set, as LiveResults gives nothing for a released state. A
    // load that still runs has nothing to hand over yet.
    for (Object* object : AssetOperation(state).LiveResults())
        if (auto* asset = dynamic_cast<Asset*>(object)) queue.released.push_back(asset);
    state->released = true;
    // A state that still waits keeps its turn in the queue: with no path left it ends without a
    // result, and its callbacks run all the same.
    state->paths.clear();
}

AssetOperation OnDemand::LoadPath(std::string_view path, const TypeInfo& type) {
    return Queue::Current().Add(type, {std::string(path)}, true);
}

AssetOperation OnDemand::LoadLabel(std::string_view label, const TypeInfo& type) {
    std::deque<std::string> paths;
    // A label that can't be read leaves paths empty; the operation still ends and calls back.
    Guarded([&] {
        const std::vector<std::string> labelled = ReadLabel(label);
        paths.assign(labelled.begin(), labelled.end());
    });
    return Queue::Current().Add(type, std::move(paths), true);
}

}  // namespace Engine
