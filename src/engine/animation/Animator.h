#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/AnimatorController.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"

namespace Engine {

/// What an animator shows on one of its layers.
struct AnimatorState {
    std::int32_t fullPathHash = 0;  ///< of "Layer.State", see `Animator::HashOf`; 0 before its first frame
    float normalizedTime = 0;       ///< 1 is the end of the clip; goes on beyond it, also where nothing moves any more
    float length = 0;               ///< seconds
};

/// Moves its object, and what is below it, as clips say. It runs on game time, with or without a picture.
///
/// What a clip doesn't mention stays as it is, and a clip that is over leaves its values to others.
class Animator final : public Component {
    DECLARE_TYPE(Animator)
public:
    Animator();
    ~Animator() override;

    /// Begins anew with other states.
    void SetController(AnimatorController* value);
    AnimatorController* Controller() const { return controller; }

    // What the changes between states ask for. A name that the controller doesn't know is reported and ignored.

    /// The trigger holds until a change has used it.
    void SetTrigger(const std::string& name);
    void ResetTrigger(const std::string& name);
    void SetBool(const std::string& name, bool value);
    bool GetBool(const std::string& name) const;
    void SetFloat(const std::string& name, float value);
    float GetFloat(const std::string& name) const;

    /// Goes to a state at once, without a reason. Raises ArgumentError for one that doesn't exist.
    void Play(const std::string& state, int layer = 0, float normalizedTime = 0);
    void PlayState(const std::string& state) { Play(state); }

    AnimatorState CurrentState(int layer = 0) const;
    static std::int32_t HashOf(std::string_view fullPath);

    float Speed() const { return speed; }
    void SetSpeed(float value) { speed = value; }

    /// Tells the layer, right after it has gone to another state.
    Event<int>& StateChanged() { return stateChanged; }
    /// Raised after it has changed things in a frame.
    Event<>& Applied() { return applied; }

protected:
    void OnDisable() override;
    void OnFrame() override;

private:
    struct Binding;
    struct Playing;

    const std::vector<AnimatorController::Layer>& Layers() const;
    void Begin();
    void Step(std::size_t layer, float seconds);
    const AnimatorController::Change* FindChange(std::size_t layer) const;
    bool Holds(const std::string& condition) const;
    void Enter(std::size_t layer, const AnimatorController::State& state, float blend, float normalizedTime);
    void Apply(std::size_t layer);
    void MakeCalls(const AnimationClip& clip, double from, double to, bool isFirst);
    void Call(const AnimationClip::Call& call);
    bool IsTrigger(const std::string& name) const;
    /// Returns its argument, and reports the name otherwise.
    bool Expect(bool isKnown, const std::string& name) const;

    Handle<AnimatorController> controller;
    Handle<AnimationClip> clip;  ///< instead of a controller, for what only ever does one thing
    float speed = 1;

    std::vector<AnimatorController::Layer> single;  ///< made of the clip alone
    std::vector<Playing> playing;                   ///< by layer
    bool isBegun = false;
    std::map<std::string, bool, std::less<>> flags;  ///< triggers and booleans that were set
    std::map<std::string, float, std::less<>> numbers;
    Event<int> stateChanged;
    Event<> applied;
};

}  // namespace Engine
