/*
 * Sets parameters on the animator from calls that carry a single text; SetFloat packs both name
 * and value into it.
 */
#include "core/animation/AnimatorParamsExtensions.h"

#include "engine/base/NumberText.h"
#include "engine/base/Text.h"

namespace Vrumble {

DEFINE_TYPE(AnimatorParamsExtensions, BASES(Component) FIELDS(animator) CALLS(SetBoolAtTrue, SetBoolAtFalse, SetFloat))

void AnimatorParamsExtensions::SetBoolAtTrue(const std::string& name) {
    animator->SetBool(name, true);
}

void AnimatorParamsExtensions::SetBoolAtFalse(const std::string& name) {
    animator->SetBool(name, false);
}

void AnimatorParamsExtensions::SetFloat(const std::string& values) {
    // The space separates name from value, so a name cannot contain one: "max speed 2" gives
    // "speed" as the value, which is no number, and nothing is set. Parts after the second are
    // ignored.
    const std::vector<std::string> parts = Split(values, " ");
    if (parts.size() < 2) return;
    if (const auto value = ParseFloat(parts[1])) animator->SetFloat(parts[0], *value);
}

}  // namespace Vrumble
