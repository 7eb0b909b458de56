/*
 * Judges a touch by the listener's own conditions and passes it to one of two hooks that
 * subclasses override.
 */
#include "world/interaction/listeners/BaseListenerComponent.h"

#include <algorithm>

namespace Vrumble {

DEFINE_TYPE(BaseListenerComponent, BASES(Component) FIELDS(once, validators))

void BaseListenerComponent::OnInteract(const Interaction& interaction) {
    if (Validate(interaction)) {
        OnValidationSucceed(interaction);
        // Set only on success, so a refused touch doesn't use up `once`. Later touches then end in
        // OnValidationFailed.
        _isDone = true;
    } else {
        OnValidationFailed(interaction);
    }
}

bool BaseListenerComponent::Validate(const Interaction& interaction) const {
    if (once && _isDone) return false;
    // Empty handles are passed over, and without validators each touch is accepted.
    return std::ranges::all_of(validators, [&](const auto& each) { return !each || each->IsValid(interaction); });
}

}  // namespace Vrumble
