/*
 * Plays clips on an object and what is below it, led by a state machine with layers. On each frame
 * Begin enters the first states if needed; then Step, layer by layer, takes at most one change of
 * state, moves the time on, lets Apply write the values and MakeCalls run the calls just passed.
 * Notices, writes and calls may lead back in here and replace a state, so references into
 * `playing` aren't used after them. Without a controller, a lone clip plays as one layer with one
 * state.
 */
#include "engine/animation/Animator.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Error.h"
#include "engine/events/EventList.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Engine {

DEFINE_TYPE(Animator,
            BASES(Component) FIELDS(controller, clip, speed) CALLS(SetTrigger, ResetTrigger, PlayState, SetSpeed))

/// A track of the current clip, and what it moves.
struct Animator::Binding {
    // Points into the clip, which owns its tracks.
    const AnimationClip::Track* track;
    Handle<Object> target;
    AnimatedField::Channels from;  ///< its value when the state began
};

struct Animator::Playing {
    // Points into the layers of the controller or of `single`, so it must not outlive them.
    const AnimatorController::State* state = nullptr;
    std::int32_t hash = 0;
    double time = 0;      ///< seconds of the clip, all its rounds together
    float age = 0;        ///< seconds since the state began
    float blend = 0;      ///< seconds
    bool isNew = true;    ///< nothing of it was shown yet
    bool isOver = false;  ///< its last values were shown
    /// Shared with whoever walks through them while a notice leads to another state.
    std::shared_ptr<const std::vector<Binding>> bindings;

    // A state without a clip counts as one second long, so its normalized time is simply seconds.
    float Length() const { return state->clip ? state->clip->Length() : 1; }
    float NormalizedTime() const { return static_cast<float>(time / Length()); }
};

Animator::Animator() = default;
Animator::~Animator() = default;

// The path is the layer's name, a dot and the state's name, as Enter joins them. The sum is done
// unsigned, where overflow wraps, and bytes are taken as unsigned so that the result doesn't
// depend on the platform's `char`.
std::int32_t Animator::HashOf(std::string_view fullPath) {
    std::uint32_t hash = 2166136261u;
    for (const char c : fullPath) hash = (hash ^ static_cast<unsigned char>(c)) * 16777619u;
    return static_cast<std::int32_t>(hash);
}

// ---- Parameters

bool Animator::Expect(bool isKnown, const std::string& name) const {
    // An unknown name brings a warning and changes nothing; callers store a value only if this
    // returns true.
    if (!isKnown) Console::Warning("the animator of '" + Name() + "' doesn't know '" + name + "'");
    return isKnown;
}

bool Animator::IsTrigger(const std::string& name) const {
    return controller && std::ranges::find(controller->triggers, name) != controller->triggers.end();
}

void Animator::SetTrigger(const std::string& name) {
    // Triggers share `flags` with the booleans, so conditions read both through GetBool.
    if (Expect(IsTrigger(name), name)) flags[name] = true;
}

void Animator::ResetTrigger(const std::string& name) {
    if (Expect(IsTrigger(name), name)) flags[name] = false;
}

void Animator::SetBool(const std::string& name, bool value) {
    if (Expect(controller && controller->booleans.contains(name), name)) flags[name] = value;
}

bool Animator::GetBool(const std::string& name) const {
    // A value that was set hides the controller's initial one. A trigger that was never set reads
    // as false.
    if (const auto set = flags.find(name); set != flags.end()) return set->second;
    if (!controller) return false;
    const auto first = controller->booleans.find(name);
    return first != controller->booleans.end() && first->second;
}

void Animator::SetFloat(const std::string& name, float value) {
    if (Expect(controller && controller->numbers.contains(name), name)) numbers[name] = value;
}

float Animator::GetFloat(const std::string& name) const {
    if (const auto set = numbers.find(name); set != numbers.end()) return set->second;
    if (!controller) return 0;
    const auto first = controller->numbers.find(name);
    return first == controller->numbers.end() ? 0 : first->second;
}

bool Animator::Holds(const std::string& text) const {
    const AnimatorCondition condition(text);
    const std::string name(condition.parameter);
    switch (condition.kind) {
        case AnimatorCondition::Kind::Holds:
            return GetBool(name);
        case AnimatorCondition::Kind::HoldsNot:
            return !GetBool(name);
        case AnimatorCondition::Kind::Above:
            return GetFloat(name) > condition.limit;
        case AnimatorCondition::Kind::Below:
            return GetFloat(name) < condition.limit;
    }
    return false;
}

// ---- States

const std::vector<AnimatorController::Layer>& Animator::Layers() const {
    // Without a controller and a clip this is empty, and a frame then does nothing.
    return controller ? controller->layers : single;
}

void Animator::SetController(AnimatorController* value) {
    controller = value;
    // The next Begin enters the new controller's first states. Until then this also stops a frame
    // that is under way, should a notice have brought the change.
    isBegun = false;
    flags.clear();
    numbers.clear();
}

void Animator::OnDisable() {
    // An animator that is only switched off goes on later from where it is. A sleeping object wakes up in its first
    // state.
    if (IsEnabled()) isBegun = false;
}

void Animator::Begin() {
    // The controller may have left the memory.
    if (isBegun && playing.size() == Layers().size()) return;
    isBegun = true;
    if (!controller && clip && single.empty()) {
        single.emplace_back();
        single.front().states.push_back({.name = clip->Name(), .clip = clip});
    }
    playing.clear();
    playing.resize(Layers().size());
    // Every layer needs a state, since the first is taken unasked. No notice of a changed state is
    // raised for this.
    for (std::size_t layer = 0; layer < playing.size(); ++layer) Enter(layer, Layers()[layer].states.front(), 0, 0);
}

// Replaces what the layer plays. A normalized time of 0.5 in a clip of 4 seconds starts at second
// 2.
void Animator::Enter(std::size_t layer, const AnimatorController::State& state, float blend, float normalizedTime) {
    Playing next;
    next.state = &state;
    next.hash = HashOf(Layers()[layer].name + '.' + state.name);
    next.time = normalizedTime * next.Length();
    next.blend = blend;
    std::vector<Binding> bindings;
    if (state.clip) {
        for (const AnimationClip::Track& track : state.clip->Tracks()) {
            if (Object* target = track.field.FindTarget(GetTransform())) {
                // The current value is read now, before the new state writes anything, as the
                // start of the blend.
                bindings.push_back({&track, target, track.field.Read(*target)});
            } else {
                // A track without a target is reported and left out; the others still play.
                Console::Error(state.clip->Path() + " changes '" + track.field.Text() + "', which '" + Name() +
                               "' doesn't have");
            }
        }
    }
    next.bindings = std::make_shared<const std::vector<Binding>>(std::move(bindings));
    playing[layer] = std::move(next);
}

void Animator::Play(const std::string& name, int layer, float normalizedTime) {
    // Must come first: otherwise the next frame's Begin would replace the state chosen here by the
    // first one.
    Begin();
    const auto index = static_cast<std::size_t>(layer);
    // A negative layer becomes a huge index and fails this test like one that is too high.
    const AnimatorController::State* state = index < playing.size() ? Layers()[index].Find(name) : nullptr;
    if (!state) throw ArgumentError("the animator of '" + Name() + "' has no state '" + name + "'");
    Enter(index, *state, 0, normalizedTime);
    stateChanged.Raise(layer);
}

AnimatorState Animator::CurrentState(int layer) const {
    const auto index = static_cast<std::size_t>(layer);
    if (index >= Layers().size()) return {};
    // Being const it can't call Begin, so before the start it describes the state that Begin would
    // enter.
    if (isBegun) return {playing[index].hash, playing[index].NormalizedTime(), playing[index].Length()};
    const AnimatorController::Layer& first = Layers()[index];
    Playing next;
    next.state = &first.states.front();
    return {HashOf(first.name + '.' + next.state->name), 0, next.Length()};
}

const AnimatorController::Change* Animator::FindChange(std::size_t layer) const {
    const Playing& now = playing[layer];
    // A state just entered by Begin or Play is shown once before it can be left.
    if (now.isNew) return nullptr;
    const auto fits = [&](const AnimatorController::Change& change) {
        // Without `after`, a change with conditions may happen at once, and one without conditions
        // waits until the clip has played through. An `after` of 0.5 in a clip of 4 seconds means
        // second 2.
        return now.NormalizedTime() >= change.after.value_or(change.when.empty() ? 1 : 0) &&
               std::ranges::all_of(change.when, [&](const std::string& condition) { return Holds(condition); });
    };
    // Changes from any state go first. One to the current state is passed over, or it would
    // restart that state for as long as its conditions hold.
    for (const AnimatorController::Change& change : Layers()[layer].fromAny)
        if (change.to != now.state->name && fits(change)) return &change;
    for (const AnimatorController::Change& change : now.state->next)
        if (fits(change)) return &change;
    return nullptr;
}

// ---- Time

void Animator::OnFrame() {
    Begin();
    bool isApplied = false;
    for (std::size_t layer = 0; layer < playing.size(); ++layer) {
        // Asked before Step, which may mark the state as over while writing its last values; that
        // frame still counts.
        isApplied |= playing[layer].state->clip && !playing[layer].isOver;
        Step(layer, Time::Delta() * speed);
        // A notice or a call may have put it to sleep or given it other states.
        if (!IsActive() || !isBegun) return;
    }
    if (isApplied) applied.Raise();
}

void Animator::Step(std::size_t layer, float seconds) {
    if (const AnimatorController::Change* change = FindChange(layer)) {
        // Uses up the triggers that led to this change, so that they don't cause another. Booleans
        // keep their value.
        for (const std::string& condition : change->when)
            if (IsTrigger(condition)) flags[condition] = false;
        Enter(layer, *Layers()[layer].Find(change->to), change->blend, 0);
        stateChanged.Raise(static_cast<int>(layer));
        if (!IsActive() || !isBegun) return;
    }
    // Fetched after the notice, whose listeners may have entered yet another state.
    Playing& now = playing[layer];
    const double before = now.time;
    const bool isFirst = now.isNew;
    now.isNew = false;
    // The first frame shows the starting time itself; time passes from the second on.
    if (!isFirst) {
        now.time += seconds * now.state->speed;
        // The state's own speed is left out, so it doesn't alter how long the blend takes.
        now.age += seconds;
    }
    // Time and clip are copied because Apply may replace the state, while the calls still belong
    // to this one.
    const double time = now.time;
    const Handle<AnimationClip> shown = now.state->clip;
    Apply(layer);
    if (shown) MakeCalls(*shown, before, time, isFirst);
}

void Animator::Apply(std::size_t layer) {
    Playing& now = playing[layer];
    if (now.isOver || !now.state->clip) return;
    const float length = now.Length();
    const bool loops = now.state->clip->Loops();
    // In a clip of 2 seconds, time 5 shows second 1 if it loops and second 2 if not.
    const auto time = static_cast<float>(loops ? std::fmod(now.time, length) : std::min<double>(now.time, length));
    // An age of 0.1 in a blend of 0.4 seconds gives a quarter of the way.
    const float part = now.blend > 0 ? std::min(now.age / now.blend, 1.f) : 1;
    // A blend longer than the clip must finish too, or the values would stop halfway.
    now.isOver = !loops && now.time >= length && part >= 1;

    // Waking an object may lead to another state, and `now` is gone then.
    const auto bindings = now.bindings;
    for (const Binding& binding : *bindings) {
        Object* target = binding.target;
        // The target was there when the state began, but may be gone by now.
        if (!target) continue;
        const AnimatedField& field = binding.track->field;
        const AnimatedField::Channels value = binding.track->At(time);
        field.Write(*target, part < 1 ? field.Blend(binding.from, value, part) : value);
    }
}

// Makes the calls after `from` up to and including `to`; one exactly at `from` was made a frame
// ago, unless this is the first. From 1.9 to 2.1 in a loop of 2 seconds, rounds 0 and 1 are
// searched, and a call at 0 is found at 2.0. A long frame makes the calls of every round it
// passed.
void Animator::MakeCalls(const AnimationClip& shown, double from, double to, bool isFirst) {
    const double length = shown.Length();
    for (double round = shown.Loops() ? std::floor(from / length) : 0; round * length <= to; ++round) {
        for (const AnimationClip::Call& call : shown.Calls()) {
            const double time = round * length + call.time;
            if (time <= to && (time > from || (isFirst && time == from))) Guarded([&] { Call(call); });
        }
        if (!shown.Loops()) return;
    }
}

// Asks the object first, then its components in order; the first that offers the operation gets
// the call, and the others don't.
void Animator::Call(const AnimationClip::Call& call) {
    std::vector<Object*> targets{&Owner()};
    targets.insert(targets.end(), Owner().Components().begin(), Owner().Components().end());
    for (Object* target : targets) {
        void* part = target->GetType().fromObject(target);
        if (target->GetType().FindOperation(call.operation, part))
            return BoundCall(target, call.operation, call.argumentJson).Invoke(nullptr, nullptr);
    }
    throw DataError("a clip calls '" + call.operation + "', which '" + Name() + "' doesn't offer");
}

}  // namespace Engine
