#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/events/EventList.h"
#include "engine/graphics/Renderer.h"
#include "engine/physics/Body.h"
#include "engine/physics/ICollisionReceiver.h"
#include "engine/physics/ITriggerReceiver.h"
#include "vehicles/damage/IWreckReceiver.h"
#include "world/props/MaterialProperty.h"
#include "world/props/debris/DestructionObject.h"

namespace Vrumble {

/// Who counts the prop's score type.
enum class ScoreAchievementType { AnyOne, OnlyPlayer };
ENUM_NAMES(ScoreAchievementType, AnyOne, OnlyPlayer)

/// A prop that begs to be hit. What it does then is in its `onEvent`; it also gives points and counts:
///
///     { "type": "Interactable", "onCollision": true, "once": true, "scoreEventType": "vrumble.bin",
///       "vrumblePointsReward": 10, "destructionTemplate": "@Prefabs/Props/Debris/Bin",
///       "onEvent": [{ "target": "#:Interactable", "call": "Destroy" }] }
///
/// While no camera sees its `renderer`, nothing happens to it. Without a renderer it reacts anywhere, and only counts
/// on the screen.
class Interactable final : public Component, public ICollisionReceiver, public ITriggerReceiver, public IWreckReceiver {
    DECLARE_TYPE(Interactable)
public:
    /// Who hit the prop last.
    Body* Activator() const { return activator; }
    const std::string& ScoreEventType() const { return scoreEventType; }
    void SetScoreEventType(std::string fullName) { scoreEventType = std::move(fullName); }

    // Designers call these.

    /// Puts debris in the prop's place.
    void Destroy();
    void InstantiateDestroy();
    /// Cars pass through it from now on, and after so many seconds it is gone.
    void DelayedDestroy(float time);
    void Shake();
    /// Leaves a new copy in the prop's place.
    void Instantiate(Handle<SceneObject> source);
    /// Types a part of the code that it waits for.
    void InputText(std::string c);
    /// The prop reacts when the count comes to its target.
    void IncreaseNumber();
    void MaterialChange();
    void MaterialReset();
    void LogSpecialEvent(std::string type);
    void MakeInvicible();
    void Done(bool value) { done = value; }
    void MissionInteract() {}

protected:
    void OnCreate() override;

private:
    void OnCollisionEnter(const Collision& collision) override;
    void OnTriggerEnter(Collider& other) override;
    void OnWrecked(const DamageSource& source) override;

    bool IsAvailable() const;
    bool HasTagOf(const Collision& collision) const;
    void OnTouchedBy(Body* body);
    bool Accepts(const Body& body) const;
    void StartReactionTo(Body* body);
    void StartReaction();
    void React();
    void Count() const;
    void Finish();
    void PaintMaterials(Color MaterialProperty::*color);

    float invokeDelay = 0;       ///< seconds from the hit to the reaction
    std::string scoreEventType;  ///< full name, such as "vrumble.billboard"
    std::int32_t vrumblePointsReward = 0;
    EventList<> onEvent;
    bool logInfo = false;
    bool once = false;

    // The following fields say who may hit the prop, and how.

    bool onCollision = false;
    bool onTrigger = false;
    bool onWreck = false;  ///< when the parked car that it belongs to is wrecked, whatever did it
    bool playerOnly = false;
    ScoreAchievementType scoreAchievementType = ScoreAchievementType::AnyOne;
    bool checkByTag = false;  ///< collisions count by the tag of what was hit, whoever that is
    std::vector<std::string> tags;
    bool checkByName = false;
    std::string targetName;

    // Fields for a code that the player types.

    std::string targetText;
    std::int32_t maxLength = 0;
    EventList<> onFail;

    // Fields for how the prop looks, and what it leaves.

    bool materialChange = false;
    Handle<Renderer> renderer;
    std::vector<MaterialProperty> materialProperties;
    bool shake = false;  ///< the camera, when it is destroyed
    Handle<Transform> destructionTemplate;
    bool resetRot = false;  ///< the debris isn't turned as the prop is

    std::int32_t targetNumber = 3;
    Handle<SceneObject> initiatorInterestedObj;  ///< the damage that this one does is put down to who hit the prop

    bool isPlayer = false;  ///< the last one that it was touched by
    std::string inputText;
    bool done = false;
    std::int32_t counter = 0;
    Handle<Body> activator;
    std::string activatorName;
    Handle<DestructionObject> destructionObject;
};

}  // namespace Vrumble
