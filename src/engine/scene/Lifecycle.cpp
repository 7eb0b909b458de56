/*
 * Takes scene objects and components from creation to deletion and calls their hooks. A new tree
 * has no scene and gets no hooks until SetHierarchy writes scene and activity into it and
 * CreateAndEnable handles the changed components. Enabled components that start or step wait for
 * RunStarts before joining the step lists. Ending runs the last hooks, expires the objects and
 * queues them in the graveyard, which Bury empties. Hooks may call back into this code, so state
 * is written before a hook and checked again after it. Bury must stay outside hooks and walks,
 * which rely on plain pointers.
 */
#include "engine/scene/Lifecycle.h"

#include <algorithm>
#include <iterator>
#include <map>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Console.h"
#include "engine/scene/Scenes.h"
#include "engine/time/RoutineRunner.h"
#include "engine/time/Time.h"
#include "engine/types/Copy.h"

namespace Engine {
namespace {

// The bits that ENGINE_HOOKS sets.
enum Hook : std::uint32_t {
    Start = 1,
    // The three step bits must stay adjacent and in the order of the step lists: JoinSteps shifts
    // this one by the list's index, so index 2 gives 2 << 2 = 8, the late hook.
    PhysicsStep = 2,
    Frame = 4,
    LateFrame = 8,
    ParentChanging = 16,
    ParentChanged = 32,
    AnyStep = PhysicsStep | Frame | LateFrame,
};

/// The components that one kind of step visits, in the order they joined. A component that leaves makes a hole,
/// so a hook may take away any component while the list is being walked.
class StepList {
public:
    /// Returns the place plus one, to be handed back to `Remove`.
    std::uint32_t Add(Component& component) {
        entries.push_back(&component);
        return static_cast<std::uint32_t>(entries.size());
    }

    void Remove(std::uint32_t place) {
        // Place 3 empties entries[2]. The list keeps its length, so the places that other
        // components hold stay right.
        entries[place - 1] = nullptr;
        ++holes;
    }

    /// Visits who is there now; newcomers wait for the next walk.
    template <class Visit>
    void Walk(Visit&& visit) {
        // The count is taken once, which leaves out newcomers, and the loop goes by index because
        // a hook that adds a component may reallocate the list.
        const std::size_t count = entries.size();
        for (std::size_t i = 0; i < count; ++i)
            if (Component* component = entries[i]) visit(*component);
    }

    template <class Moved>
    void Compact(Moved&& moved) {
        // Closing up waits until a quarter of the entries are holes: of 100 entries, 24 holes are
        // left alone and 25 are removed. Places shift then, so `moved` must store the new one in
        // each component, and no walk may be under way.
        if (holes * 4 < entries.size()) return;
        std::erase(entries, nullptr);
        holes = 0;
        for (std::size_t i = 0; i < entries.size(); ++i) moved(*entries[i], static_cast<std::uint32_t>(i + 1));
    }

private:
    std::vector<Component*> entries;
    std::size_t holes = 0;
};

// The waiting lists hold handles, so whatever is destroyed meanwhile drops out by itself. The
// graveyard needs plain pointers, because its objects have expired and a handle to them would be
// empty.
struct LifecycleState {
    StepList steps[3];  ///< physics, frame, late
    std::vector<Handle<Component>> awaitingStart;
    std::vector<Handle<Object>> doomed;
    std::multimap<double, Handle<Object>> doomedLater;  ///< by game time
    std::vector<Object*> graveyard;
};

LifecycleState& Lives() {
    static FirstUse<LifecycleState> state;
    return state;
}

/// Finds the copy of an object while a tree is being copied. It is indexed by the object's slot and kept between
/// copies, so that a copy costs no allocation here.
class CopyMap {
public:
    // A new number makes the entries of earlier copies stale without clearing the table. Numbers
    // start at 1, so a fresh entry with 0 matches no copy.
    CopyMap() : begin(++lastCopy) {}

    void Add(const Object& source, Object& copy) {
        const std::size_t slot = source.Id() & Detail::SlotMask;
        // Grows past the slot asked for, so that rising slots don't resize each time: slot 100
        // makes room for 264 entries.
        if (slot >= entries.size()) entries.resize(slot * 2 + 64);
        entries[slot] = {begin, &copy};
    }

    // Null means that the object isn't part of the tree being copied.
    Object* Find(const Object& source) const {
        const std::size_t slot = source.Id() & Detail::SlotMask;
        return slot < entries.size() && entries[slot].copyNumber == begin ? entries[slot].copy : nullptr;
    }

private:
    struct Entry {
        std::uint64_t copyNumber = 0;
        Object* copy = nullptr;
    };
    static inline std::vector<Entry>& entries = *FirstUse<std::vector<Entry>>();
    static inline std::uint64_t lastCopy = 0;

    std::uint64_t begin;
};

void* Whole(Component& component) {
    return component.GetType().fromObject(&component);
}

// A transform ends only along with its object, through EndObject, which doesn't come by here.
void CheckMayEnd(const Object& object) {
    const auto* component = dynamic_cast<const Component*>(&object);
    if (component && component == &component->GetTransform())
        throw ArgumentError("\"" + object.Name() + "\" can't lose its transform: destroy the object");
}

/// Its memory is there until the frame ends, but nothing below it would be taken away with it.
void CheckLives(const Transform& transform) {
    if (transform.IsDestroyed()) throw InvalidOperationError("\"" + transform.Name() + "\" is destroyed");
}

}  // namespace

SceneObject* Lifecycle::MakeObject(std::string name, const TypeInfo* transformType) {
    auto* object = new SceneObject(std::move(name));
    // The transform is made with the object and is its first component. No hook runs here; the
    // object stays inactive until it enters a scene.
    object->transform =
        static_cast<Transform*>(MakeComponent(*object, transformType ? *transformType : Transform::StaticType()));
    return object;
}

Component* Lifecycle::MakeComponent(SceneObject& object, const TypeInfo& type) {
    if (!type.create || !type.Is(Component::StaticType()))
        throw ArgumentError("\"" + std::string(type.name) + "\" is no component that can be made");
    // The check above makes this cast valid. The owner is set after the constructor has run, and
    // the stage stays Made until CreateAndEnable gets the component with its object active.
    auto* component = static_cast<Component*>(type.create());
    component->owner = &object;
    object.components.push_back(component);
    return component;
}

// Links both sides and puts the child last. It doesn't unlink a former parent, so the child must
// be new or detached.
void Lifecycle::Adopt(Transform& parent, Transform& child) {
    child.parent = &parent;
    parent.children.push_back(&child);
    parent.OnChildrenChanged();
}

// Copies in two passes, since a reference may point to a part of the tree that has no copy yet.
// The result is in no scene and has run no hook; it still has to go through Enter.
SceneObject* Lifecycle::CopyTree(const SceneObject& source) {
    CopyMap copies;
    std::vector<Component*> copied;
    const auto copyObject = [&](const auto& self, const SceneObject& original) -> SceneObject* {
        SceneObject* object = MakeObject(original.name, &original.transform->GetType());
        object->tag = original.tag;
        object->layer = original.layer;
        object->activeSelf = original.activeSelf;
        copies.Add(original, *object);
        object->components.reserve(original.components.size());
        for (Component* component : original.components) {
            const TypeInfo& type = component->GetType();
            // MakeObject has already made the copy's transform, so that one is filled instead of
            // adding a second.
            Component* copy = component == original.transform ? object->transform : MakeComponent(*object, type);
            CopyFields(type, Whole(*copy), Whole(*component));
            copies.Add(*component, *copy);
            copied.push_back(copy);
        }
        object->transform->children.reserve(original.transform->children.size());
        for (const Transform* child : original.transform->children)
            Adopt(*object->transform, *self(self, child->Owner())->transform);
        return object;
    };
    SceneObject* result = copyObject(copyObject, source);
    for (Component* component : copied) {
        VisitReferences(component->GetType(), Whole(*component), [&](const ReferenceAccess& access, void* handle) {
            const Object* target = access.get(handle);
            if (!target) return;
            // A reference into the source tree is turned to the matching copy; one to an object
            // outside it finds no copy and stays as it is.
            if (Object* copy = copies.Find(*target)) access.set(handle, copy);
        });
    }
    return result;
}

void Lifecycle::Enter(Scene& scene, const std::vector<SceneObject*>& roots) {
    std::vector<Component*> changed;
    scene.roots.insert(scene.roots.end(), roots.begin(), roots.end());
    // The hierarchy is written for all roots before the first hook runs, so a hook in one root
    // finds the others in place.
    for (SceneObject* root : roots) SetHierarchy(*root, &scene, true, changed);
    CreateAndEnable(std::move(changed));
}

void Lifecycle::Enter(Transform& parent, SceneObject& object) {
    // The new object is ended first because CheckLives then throws, and the caller would be left
    // with a tree that nothing holds.
    if (parent.IsDestroyed()) EndObject(object);  // nobody else knows of it
    CheckLives(parent);
    std::vector<Component*> changed;
    Adopt(parent, *object.transform);
    SetHierarchy(object, parent.Owner().scene, parent.Owner().activeInHierarchy, changed);
    CreateAndEnable(std::move(changed));
}

void Lifecycle::ActivityChanged(SceneObject& object) {
    // Without a scene nothing can be active; Enter works out the activity later from the object's
    // own switch.
    if (!object.scene) return;
    const Transform* parent = object.transform->parent;
    std::vector<Component*> changed;
    SetHierarchy(object, object.scene, !parent || parent->Owner().activeInHierarchy, changed);
    CreateAndEnable(std::move(changed));
}

Component* Lifecycle::AddComponent(SceneObject& object, const TypeInfo& type) {
    Component* component = MakeComponent(object, type);
    CreateAndEnable({component});
    return component;
}

void Lifecycle::EnabledChanged(Component& component) {
    UpdateActivity(component);
}

/// Writes scene and activity into the tree and gathers the components of every object whose activity changed.
void Lifecycle::SetHierarchy(SceneObject& object, Scene* scene, bool parentActive, std::vector<Component*>& changed) {
    const bool active = scene && parentActive && object.activeSelf;
    // With neither value changed, the subtree is right already, as it depends on these two and its
    // own switches. Switching off an object below an inactive parent ends here, for example.
    if (object.scene == scene && object.activeInHierarchy == active) return;
    object.scene = scene;
    if (object.activeInHierarchy != active) {
        object.activeInHierarchy = active;
        changed.insert(changed.end(), object.components.begin(), object.components.end());
    }
    for (Transform* child : object.transform->children) SetHierarchy(child->Owner(), scene, active, changed);
}

/// The components are plain pointers: whoever is destroyed meanwhile keeps its memory until the frame ends.
void Lifecycle::CreateAndEnable(std::vector<Component*> components) {
    std::vector<Component*> newcomers;
    for (Component* component : components) {
        const bool objectActive = component->owner->activeInHierarchy;
        if (!objectActive) {
            // Routines end with the object's activity, so this belongs here and not in
            // UpdateActivity, which also serves a component that is merely disabled.
            if (component->hasRoutines) RoutineRunner::StopAll(component->Id());
            UpdateActivity(*component);
        } else if (component->stage == Component::Stage::Made) {
            newcomers.push_back(component);
        }
    }
    // Equal orders keep the sequence of the tree: orders 10, 5, 10 run as second, first, third.
    std::ranges::stable_sort(newcomers, {},
                             [](const Component* component) { return component->GetType().creationOrder; });
    for (Component* component : newcomers) {
        // An earlier newcomer may have switched this one off, created it by switching it on, or destroyed it.
        if (component->stage != Component::Stage::Made || !component->owner->activeInHierarchy) continue;
        // Set before the hook, so that a nested activation from within OnCreate doesn't create the
        // component a second time.
        component->stage = Component::Stage::Created;
        Guarded([&] { component->OnCreate(); });
    }
    for (Component* component : components) UpdateActivity(*component);
}

// Brings `active` in line with stage, switch and object, and does nothing when they agree already.
// That makes repeated and nested calls harmless to the pairing of OnEnable and OnDisable.
void Lifecycle::UpdateActivity(Component& component) {
    const bool wanted =
        component.stage == Component::Stage::Created && component.enabled && component.owner->activeInHierarchy;
    if (component.active == wanted) return;
    component.active = wanted;
    if (wanted) {
        Guarded([&] { component.OnEnable(); });
        // OnEnable may have switched the component off again, and an inactive one must not get
        // into the lists.
        if (component.active) JoinSteps(component);
    } else {
        // Leaving comes before the hook: if OnDisable switches the component on again, the nested
        // call's joining isn't undone.
        LeaveSteps(component);
        Guarded([&] { component.OnDisable(); });
    }
}

void Lifecycle::JoinSteps(Component& component) {
    const std::uint32_t hooks = component.GetType().hooks;
    if (!component.started) {
        // Components with step hooks but no start hook queue too, so that they begin with the same
        // batch. The flag keeps one that is switched off and on before its start from queuing
        // twice.
        if (component.awaitsStart || !(hooks & (Hook::Start | Hook::AnyStep))) return;
        component.awaitsStart = true;
        Lives().awaitingStart.emplace_back(&component);
        return;
    }
    // The test for 0 avoids a second entry when OnEnable or OnStart switched the component off and
    // on, as the nested call has joined it already.
    for (int i = 0; i < 3; ++i)
        if (hooks & (Hook::PhysicsStep << i) && component.steps[i] == 0)
            component.steps[i] = Lives().steps[i].Add(component);
}

void Lifecycle::LeaveSteps(Component& component) {
    for (int i = 0; i < 3; ++i)
        if (component.steps[i] != 0) Lives().steps[i].Remove(std::exchange(component.steps[i], 0));
}

void Lifecycle::RunStarts() {
    auto& waiting = Lives().awaitingStart;
    // What a start hook creates starts right after it.
    for (std::size_t i = 0; i < waiting.size(); ++i) {
        Component* component = waiting[i];
        if (!component) continue;
        // Cleared even when the component is inactive, so that its next activation can queue it
        // again.
        component->awaitsStart = false;
        if (!component->active) continue;
        // Set before OnStart: if the hook switches the component off and on, JoinSteps then adds
        // it to the lists and doesn't queue another start.
        component->started = true;
        if (component->GetType().hooks & Hook::Start) Guarded([&] { component->OnStart(); });
        if (component->active) JoinSteps(*component);
    }
    waiting.clear();
}

void Lifecycle::RunPhysicsHooks() {
    Lives().steps[0].Walk([](Component& component) { Guarded([&] { component.OnPhysicsStep(); }); });
}

void Lifecycle::RunFrameHooks() {
    Lives().steps[1].Walk([](Component& component) { Guarded([&] { component.OnFrame(); }); });
}

void Lifecycle::RunLateHooks() {
    Lives().steps[2].Walk([](Component& component) { Guarded([&] { component.OnLateFrame(); }); });
}

// Works on copies of the tree and of the component lists, because a hook may change both. Created
// components are told even while inactive; the stage is read just before the call, which leaves
// out those ended meanwhile.
void Lifecycle::Notify(SceneObject& object, std::uint32_t hook, void (Component::*call)()) {
    std::vector<SceneObject*> objects;
    CollectTree(object, objects);
    for (SceneObject* each : objects) {
        const std::vector<Component*> components = each->components;
        for (Component* component : components)
            if (component->stage == Component::Stage::Created && component->GetType().hooks & hook)
                Guarded([&] { (component->*call)(); });
    }
}

// With a parent given, `scene` must be the parent's, since it is written into the tree as passed.
// With neither, the tree leaves its scene and becomes inactive.
void Lifecycle::Move(Transform& child, Transform* parent, Scene* scene, bool keepWorldPlace) {
    CheckLives(child);
    if (parent) CheckLives(*parent);
    SceneObject& object = child.Owner();
    if (object.scene) Notify(object, Hook::ParentChanging, &Component::OnParentChanging);
    // Read after the hook, which may still move the object, and before Detach, after which the old
    // parent no longer counts.
    const Vector3 position = child.Position();
    const Quaternion rotation = child.Rotation();
    const Vector3 scale = child.WorldScale();

    // Must come before SetHierarchy: a root is found through the scene it is still in.
    Detach(object);
    if (parent) {
        Adopt(*parent, child);
    } else if (scene) {
        scene->roots.push_back(&object);
    }
    child.Changed();
    child.OnMovedToParent();
    if (keepWorldPlace) {
        child.SetPositionAndRotation(position, rotation);
        const Vector3 above = parent ? parent->WorldScale() : Vector3::One();
        // A world scale of 6 below a parent of 2 becomes 3 locally. Where the parent's scale is 0
        // no local scale could restore it, and 0 avoids a division by zero.
        const auto divide = [](float whole, float part) { return part == 0 ? 0 : whole / part; };
        child.SetLocalScale({divide(scale.x, above.x), divide(scale.y, above.y), divide(scale.z, above.z)});
    }

    std::vector<Component*> changed;
    SetHierarchy(object, scene, !parent || parent->Owner().activeInHierarchy, changed);
    CreateAndEnable(std::move(changed));
    if (object.scene) Notify(object, Hook::ParentChanged, &Component::OnParentChanged);
}

void Lifecycle::Reorder(Transform& transform, int index) {
    const auto reorder = [index](auto& siblings, auto* self) {
        // Taken out first, so the index counts among the remaining siblings: moving A in A, B, C
        // to 5 is clamped to 2 and gives B, C, A. A negative index means the front.
        std::erase(siblings, self);
        siblings.insert(siblings.begin() + std::clamp<int>(index, 0, static_cast<int>(siblings.size())), self);
    };
    SceneObject& object = transform.Owner();
    if (transform.parent) {
        reorder(transform.parent->children, &transform);
        transform.parent->OnChildrenChanged();
    } else if (object.scene) {
        reorder(object.scene->roots, &object);
    }
}

// Only unlinks. Scene and activity keep their old values until SetHierarchy or the object's end
// deals with them.
void Lifecycle::Detach(SceneObject& object) {
    Transform& transform = *object.transform;
    if (transform.parent) {
        Transform& parent = *std::exchange(transform.parent, nullptr);
        std::erase(parent.children, &transform);
        parent.OnChildrenChanged();
    } else if (object.scene) {
        std::erase(object.scene->roots, &object);
    }
}

void Lifecycle::CollectTree(SceneObject& object, std::vector<SceneObject*>& objects) {
    objects.push_back(&object);
    for (Transform* child : object.transform->children) CollectTree(child->Owner(), objects);
}

void Lifecycle::Doom(Object& object) {
    // Checked at the request, so the error reaches the caller and not the later EndDoomed. Asking
    // twice does no harm, since the second handle is empty by then.
    CheckMayEnd(object);
    Lives().doomed.emplace_back(&object);
}

void Lifecycle::Doom(Object& object, float seconds) {
    CheckMayEnd(object);
    // At game time 10, a delay of 2.5 is filed under 12.5 and ends in the first EndDoomed at or
    // after that. Zero or less is due at the next one.
    Lives().doomedLater.emplace(Time::Now() + seconds, Handle<Object>(&object));
}

void Lifecycle::EndDoomed() {
    LifecycleState& lives = Lives();
    auto& later = lives.doomedLater;
    while (!later.empty() && later.begin()->first <= Time::Now()) {
        lives.doomed.push_back(later.begin()->second);
        later.erase(later.begin());
    }
    // The size is read anew each round, so what the hooks doom without delay ends in this same
    // pass.
    for (std::size_t i = 0; i < lives.doomed.size(); ++i)
        if (Object* object = lives.doomed[i]) End(*object);
    lives.doomed.clear();
}

void Lifecycle::End(Object& object) {
    if (object.IsDestroyed()) return;
    if (auto* sceneObject = dynamic_cast<SceneObject*>(&object)) {
        EndObject(*sceneObject);
    } else if (auto* component = dynamic_cast<Component*>(&object)) {
        EndComponent(*component);
    } else {
        object.Expire();
        Lives().graveyard.push_back(&object);
    }
}

void Lifecycle::EndObject(SceneObject& object) {
    std::vector<SceneObject*> objects;
    // A hook may take objects out of the tree, which then live on.
    const auto isInTree = [&](const SceneObject& each) { return each.transform->IsChildOf(*object.transform); };
    // Hooks may add to the tree while it ends: go on until everything in it has ended.
    for (bool found = true; found;) {
        found = false;
        objects.clear();
        CollectTree(object, objects);
        std::vector<Component*> components;
        for (SceneObject* each : objects)
            std::ranges::copy_if(each->components, std::back_inserter(components), [](const Component* component) {
                return component->stage != Component::Stage::Ended;
            });
        // A pass without living components ends the loop, so `objects` then holds the final tree.
        // A new object can't be missed, as it has at least a transform.
        found = !components.empty();
        for (Component* component : components)
            if (isInTree(*component->owner)) Retire(*component);
        for (SceneObject* each : objects) {
            if (!isInTree(*each)) continue;
            // Taken out of the object before it is raised, so that a further pass doesn't raise it
            // again.
            if (const auto destroyed = std::move(each->destroyed)) destroyed->RaiseGuarded();
        }
    }
    // A hook may have asked for the same end.
    if (object.IsDestroyed()) return;
    Detach(object);
    auto& graveyard = Lives().graveyard;
    // Expiring waits until the hooks of the whole tree have run, so that they could still reach
    // one another through handles.
    for (SceneObject* each : objects) {
        for (Component* component : each->components) {
            component->Expire();
            graveyard.push_back(component);
        }
        each->Expire();
        graveyard.push_back(each);
    }
}

void Lifecycle::EndComponent(Component& component) {
    CheckMayEnd(component);
    // The hooks run while the component is still in its object's list and not yet expired; only
    // then is it removed.
    Retire(component);
    if (component.IsDestroyed()) return;
    std::erase(component.owner->components, &component);
    component.Expire();
    Lives().graveyard.push_back(&component);
}

/// Runs the last hooks and ends all that the component owns.
void Lifecycle::Retire(Component& component) {
    if (component.stage == Component::Stage::Ended) return;
    const bool created = component.stage == Component::Stage::Created;
    if (component.active) {
        // Cleared by hand, because UpdateActivity would still find the component created and
        // perhaps enabled, and keep it active.
        component.active = false;
        LeaveSteps(component);
        Guarded([&] { component.OnDisable(); });
    }
    if (component.stage == Component::Stage::Ended) return;
    // From here on a nested Retire returns at once and UpdateActivity can only switch off, so
    // OnDestroy runs once at most.
    component.stage = Component::Stage::Ended;
    UpdateActivity(component);  // the hook may have switched it on again
    if (created) Guarded([&] { component.OnDestroy(); });
    // Comes after OnDestroy, to catch routines that the hook itself started. A component that was
    // never created gets no OnDestroy, but its routines and disposables end all the same.
    if (component.hasRoutines) RoutineRunner::StopAll(component.Id());
    Guarded([&] { component.owned.Dispose(); });
}

void Lifecycle::End(Scene& scene) {
    // Hooks may change the list, but each end takes away one root at least.
    while (!scene.roots.empty()) EndObject(*scene.roots.front());
    // A hook may have asked for the same end.
    if (scene.IsDestroyed()) return;
    // The scene expires after its objects, so their last hooks can still use it.
    scene.Expire();
    Lives().graveyard.push_back(&scene);
}

void Lifecycle::Bury() {
    LifecycleState& lives = Lives();
    // Ended components have already left the lists, so the places are written to living ones.
    for (int i = 0; i < 3; ++i)
        lives.steps[i].Compact([i](Component& component, std::uint32_t place) { component.steps[i] = place; });
    // A destructor may let go of the last hold on something else.
    while (!lives.graveyard.empty()) {
        // The list is swapped out first, since a destructor may add to the graveyard while this
        // batch is being deleted; the outer loop then takes the additions.
        const std::vector<Object*> dead = std::exchange(lives.graveyard, {});
        for (const Object* object : dead) delete object;
    }
}

}  // namespace Engine
