#pragma once

#include <string>

#include "core/sound/SoundActivator.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Animator;
class SceneObject;
class SpriteImage;
}  // namespace Engine

namespace Vrumble {

class AnimationEndTrigger;
class BaseScriptableReward;
class ScriptableMoneyPrice;

/// A claw machine: what it costs, what it holds, and its show. It neither pays nor hands over.
class ToymachineView final : public Component {
    DECLARE_TYPE(ToymachineView)
public:
    static constexpr const char* StartAnimationTrigger = "Start";

    /// The name by which analytics know the machine.
    const std::string& MachineName() const { return _name; }
    ScriptableMoneyPrice& Price() const { return *_price; }
    BaseScriptableReward* Prize() const { return _reward; }

    void Select();
    void Deselect();
    /// Draws the next car of a machine for cars. False when the player has them all.
    bool Restock();
    /// Starts the claw. False when the player can't pay.
    bool TryGetReward();
    Event<BaseScriptableReward&>& AnimationEnded() { return animationEnded; }

protected:
    void OnCreate() override;

private:
    std::string _name = "Toymachine Common";
    Handle<SceneObject> _textInfo;     ///< hidden while it runs
    Handle<SceneObject> _description;  ///< shown while it is selected
    Handle<Animator> _animator;
    Handle<AnimationEndTrigger> _animationTrigger;
    Handle<BaseScriptableReward> _reward;
    Handle<ScriptableMoneyPrice> _price;
    Handle<SpriteImage> prize;    ///< what the claw lifts
    Handle<SceneObject> soldOut;  ///< shown while it is empty
    SoundActivator startSound{"coin"};

    Event<BaseScriptableReward&> animationEnded;
};

}  // namespace Vrumble
