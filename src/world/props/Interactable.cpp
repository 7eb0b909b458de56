/*
 * Turns collisions, triggers, wrecks, typed codes and counted calls into one reaction. The
 * callbacks check their own switch and `IsAvailable`, and touches by a body also go through
 * `Accepts`; every way ends in `StartReaction`, which waits for `invokeDelay` if there is one.
 * `React` then fires `onEvent`, which may call this component's own public methods, counts the
 * score and, with `once`, finishes the prop. `isPlayer`, `activator` and `activatorName` carry who
 * did it from the touch to these later steps.
 */
#include "world/props/Interactable.h"

#include <algorithm>

#include "app/analytics/Events.h"
#include "core/commands/GlobalCommands.h"
#include "core/logs/Log.h"
#include "core/names/NameAnnotation.h"
#include "core/physics/PhysicsExtensions.h"
#include "core/pools/Pools.h"
#include "core/pools/PoolsExtensions.h"
#include "core/routines/Routines.h"
#include "core/scene/SceneObjectExtensions.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/base/Utf8.h"
#include "engine/physics/Collider.h"
#include "engine/platform/Console.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/damage/IPhysicalCausal.h"

namespace Vrumble {

DEFINE_TYPE(Interactable,
            BASES(Component) NAMED_FIELD(scoreEventType, ScoreTypePopup().OrNone()) NAMED_FIELD(tags, TagPopup())
                FIELDS(invokeDelay, vrumblePointsReward, onEvent, logInfo, once, onCollision, onTrigger, onWreck,
                       playerOnly, scoreAchievementType, checkByTag, checkByName, targetName, targetText, maxLength,
                       onFail, materialChange, renderer, materialProperties, shake, destructionTemplate, resetRot,
                       targetNumber, initiatorInterestedObj)
                    CALLS(Destroy, InstantiateDestroy, DelayedDestroy, Shake, Instantiate, InputText, IncreaseNumber,
                          MaterialChange, MaterialReset, LogSpecialEvent, MakeInvicible, Done, MissionInteract))

namespace {

/// Takes debris from its pool for as long as it lies there.
template <class T>
T* ShowDebris(const T& source, Vector3 position, Quaternion rotation) {
    constexpr float Lifetime = 4;  // seconds
    T* item = Extract(Pools::GetPool(source), Lifetime);
    item->GetTransform().SetPositionAndRotation(position, rotation);
    return item;
}

}  // namespace

void Interactable::OnCreate() {
    if (Owner().Layer() == Literals::LAYER::CAR) Owner().SetTag(Literals::TAG::Untagged);
    if (materialChange && renderer) {
        const std::vector<Material*> materials = renderer->Materials();
        // Remembers the starting colour for `MaterialReset`. Entries whose index the renderer
        // doesn't have are skipped, here and in `PaintMaterials`.
        for (MaterialProperty& each : materialProperties)
            if (each.materialID >= 0 && each.materialID < std::ssize(materials))
                each.old = materials[each.materialID]->GetColor(each.id);
    }
    if (destructionTemplate) destructionObject = destructionTemplate->Get<DestructionObject>();
}

bool Interactable::IsAvailable() const {
    return !done && IsEnabled() && (!renderer || renderer->IsVisible());
}

void Interactable::OnCollisionEnter(const Collision& collision) {
    if (!onCollision || !IsAvailable()) return;
    if (!checkByTag) {
        OnTouchedBy(collision.body);
    } else if (HasTagOf(collision)) {
        // The tag alone decides here: `Accepts` isn't asked, so `playerOnly` and `checkByName`
        // have no say.
        StartReaction();
    }
}

void Interactable::OnTriggerEnter(Collider& other) {
    if (onTrigger && !other.IsTrigger() && IsAvailable()) OnTouchedBy(other.GetBody());
}

void Interactable::OnWrecked(const DamageSource& source) {
    if (!onWreck || !IsAvailable()) return;
    Body* by = source.Initiator();
    isPlayer = CarExtensions::IsPlayer(by);
    // Unlike a touch, a wreck needs no car or name, and without `playerOnly` it counts even when
    // nobody caused it.
    if (isPlayer || !playerOnly) StartReactionTo(by);
}

bool Interactable::HasTagOf(const Collision& collision) const {
    return collision.collider && std::ranges::find(tags, collision.collider->Owner().Tag()) != tags.end();
}

void Interactable::OnTouchedBy(Body* body) {
    if (!body) return;
    // Has to come before `Accepts`, which reads it. A refused touch changes it too, which is why a
    // delayed reaction keeps its own copy.
    isPlayer = CarExtensions::IsPlayer(body);
    if (Accepts(*body)) StartReactionTo(body);
}

void Interactable::StartReactionTo(Body* body) {
    // Set before the reaction, because `InstantiateDestroy` and `LogSpecialEvent` may run from
    // `onEvent` and read them.
    activator = body;
    activatorName = body ? body->Name() : "";
    if (logInfo) Log::Console(Format("interactable logging info: {0} collide with {1}", Name(), activatorName), true);
    // Also ahead of the reaction, so that damage which this object does during it already has its
    // initiator.
    if (initiatorInterestedObj)
        if (auto* causal = initiatorInterestedObj->Get<IPhysicalCausal>()) causal->SetInitiator(body);
    StartReaction();
}

// A name check replaces the other two: with `checkByName`, a body of the right name passes even if
// it is no car and `playerOnly` is set.
bool Interactable::Accepts(const Body& body) const {
    if (checkByName) return body.Name() == targetName;
    return playerOnly ? isPlayer : CarExtensions::IsCar(&body);
}

void Interactable::StartReaction() {
    if (invokeDelay > 0) {
        Run(Routines::DelayedRoutine(invokeDelay, [this, byPlayer = isPlayer] {
            isPlayer = byPlayer;  // others may have touched it since
            React();
        }));
    } else {
        React();
    }
}

void Interactable::React() {
    try {
        onEvent.Invoke();
    } catch (const std::exception& error) {
        Console::Error(Name() + ": " + error.what());
        // Passing the error on skips `Count` and `Finish`, so a failed reaction gives no points
        // and leaves a `once` prop unfinished.
        throw;
    }
    Count();
    if (once) Finish();
}

// The score type needs the right culprit and a place on the screen. The points below need neither,
// only a reward above zero.
void Interactable::Count() const {
    using namespace ScoreSystem;
    const Vector3 position = GetTransform().Position();
    const ScoreType* type = ScoreType::FromName(scoreEventType);
    if (type && (isPlayer || scoreAchievementType == ScoreAchievementType::AnyOne) &&
        PhysicsExtensions::IsInCameraViewport(position, 0))
        Score::Achieve(*type, 1);
    if (vrumblePointsReward > 0) Score::GainComboAffectedVrumblePoints(Name(), vrumblePointsReward, position, false);
}

void Interactable::Finish() {
    Owner().SetName(Name() + " " + Literals::POSTFIX::DONE);
    done = true;
    StopRoutines();  // other hits may wait for their reaction
    // A template keeps its component; there `done` is what makes `IsAvailable` refuse further
    // hits.
    if (!Owner().IsTemplate()) Engine::Destroy(this);
}

void Interactable::Destroy() {
    InstantiateDestroy();
    if (shake) Shake();
    Engine::Destroy(&Owner());
}

void Interactable::InstantiateDestroy() {
    if (!destructionTemplate) return;
    const Vector3 position = GetTransform().Position();
    const Quaternion rotation = resetRot ? Quaternion() : GetTransform().Rotation();
    // Debris with a `DestructionObject` is pooled by that component, so that it can be told of the
    // wreck; other debris is pooled by its transform.
    if (destructionObject) {
        ShowDebris(*destructionObject, position, rotation)->OnWrecked(activator);
    } else {
        ShowDebris(*destructionTemplate, position, rotation);
    }
}

void Interactable::DelayedDestroy(float time) {
    SceneObjectExtensions::DelayedDestroy(Owner(), time);
    // The debris appears at once, while the prop itself stays until the time is up.
    InstantiateDestroy();
}

void Interactable::Shake() {
    GlobalCommands::ShakeCamera().Execute();
}

void Interactable::Instantiate(Handle<SceneObject> source) {
    if (source) Engine::Instantiate(*source, {GetTransform().Position(), GetTransform().Rotation()});
}

// With the target "123" and `maxLength` 3, "1" and "12" wait, "123" reacts, and "13" fails at once
// and empties the input. For a code typed singly, `maxLength` must be at least the target's
// length, or the input is emptied before it can match. Lengths are in UTF-16 units.
void Interactable::InputText(std::string c) {
    inputText += c;
    const auto isLong = [this](int than) { return static_cast<int>(Utf16Length(inputText)) >= than; };
    if (isLong(maxLength + 1)) {
        std::string_view rest = inputText;
        TakeCharacter(rest);
        inputText = std::string(rest);
    }
    if (inputText == targetText) {
        StartReaction();
    } else if (!targetText.starts_with(inputText) || isLong(maxLength)) {
        onFail.Invoke();
        inputText.clear();
    }
}

void Interactable::IncreaseNumber() {
    ++counter;
    // Equality makes it react on reaching the target only: with 3, the third call does it and the
    // fourth doesn't, as the counter isn't reset.
    if (!done && counter == targetNumber) StartReaction();
}

void Interactable::MaterialChange() {
    PaintMaterials(&MaterialProperty::target);
}

void Interactable::MaterialReset() {
    // Uses the colours that `OnCreate` stored, whatever was painted since.
    PaintMaterials(&MaterialProperty::old);
}

void Interactable::PaintMaterials(Color MaterialProperty::*color) {
    if (!materialChange || !renderer) return;
    const std::vector<Material*> materials = renderer->Materials();
    for (const MaterialProperty& each : materialProperties)
        if (each.materialID >= 0 && each.materialID < std::ssize(materials))
            materials[each.materialID]->SetColor(each.id, each.*color);
}

void Interactable::LogSpecialEvent(std::string type) {
    if (!type.empty()) EVENT::SESSION::SPECIAL_EVENT(type).Param("activator", activatorName).Log();
}

void Interactable::MakeInvicible() {
    Owner().SetLayer(Literals::LAYER::DESTROYED);
}

}  // namespace Vrumble
