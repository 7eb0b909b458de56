/*
 * Takes the written conditions of a change apart and checks that a controller's names fit
 * together. `Check` builds an AnimatorCondition from each text and looks its parameter up among
 * those that suit its kind, so a malformed condition raises its error there as well. States are
 * referred to by name, and `Layer::Find` resolves a name within its own layer.
 */
#include "engine/animation/AnimatorController.h"

#include <algorithm>
#include <charconv>

#include "engine/base/Error.h"
#include "engine/base/Text.h"

namespace Engine {

DEFINE_TYPE(AnimatorController::Change, FIELDS(to, when, after, blend))
DEFINE_TYPE(AnimatorController::State, FIELDS(name, clip, speed, next))
DEFINE_TYPE(AnimatorController::Layer, FIELDS(name, states, fromAny))

DEFINE_TYPE(AnimatorController, BASES(Asset) FIELDS(layers, triggers, booleans, numbers))

AnimatorCondition::AnimatorCondition(std::string_view text) : parameter(text) {
    // The parameter is a view into the text, so the text has to outlive the condition. What
    // follows '!' is taken as it stands, spaces included.
    if (text.starts_with('!')) {
        kind = Kind::HoldsNot;
        parameter.remove_prefix(1);
        return;
    }
    // "speed > 3" becomes Above with "speed" and 3; a text without a sign keeps the kind Holds.
    const std::size_t sign = text.find_first_of("<>");
    if (sign == std::string_view::npos) return;
    kind = text[sign] == '>' ? Kind::Above : Kind::Below;
    parameter = Trim(text.substr(0, sign));
    const std::string_view number = Trim(text.substr(sign + 1));
    const char* end = number.data() + number.size();
    // The number has to reach the end of the text: "speed >= 3" fails because "= 3" is no number,
    // and "speed > 3x" because of the x.
    if (number.empty() || std::from_chars(number.data(), end, limit).ptr != end)
        throw DataError("'" + std::string(text) + "' needs a number to compare with");
}

const AnimatorController::State* AnimatorController::Layer::Find(std::string_view stateName) const {
    const auto found = std::ranges::find(states, stateName, &State::name);
    return found == states.end() ? nullptr : &*found;
}

void AnimatorController::Check() const {
    const auto check = [this](const Layer& layer, const Change& change) {
        if (!layer.Find(change.to)) throw DataError("layer '" + layer.name + "' has no state '" + change.to + "'");
        for (const std::string& text : change.when) {
            const AnimatorCondition condition(text);
            const std::string name(condition.parameter);
            const bool isNumber =
                condition.kind == AnimatorCondition::Kind::Above || condition.kind == AnimatorCondition::Kind::Below;
            // A plain or negated condition accepts a trigger or a boolean, a comparison only a
            // number.
            const bool isKnown = isNumber
                                     ? numbers.contains(name)
                                     : booleans.contains(name) || std::ranges::find(triggers, name) != triggers.end();
            if (!isKnown)
                throw DataError("'" + text + "' needs '" + name + "' among the " +
                                (isNumber ? "numbers" : "triggers or booleans"));
        }
    };
    if (layers.empty()) throw DataError("needs a layer");
    for (const Layer& layer : layers) {
        if (layer.states.empty()) throw DataError("layer '" + layer.name + "' needs a state");
        for (const Change& change : layer.fromAny) check(layer, change);
        for (const State& state : layer.states)
            for (const Change& change : state.next) check(layer, change);
    }
}

}  // namespace Engine
