#pragma once

#include <optional>

#include "ui/framework/showables/IShowable.h"
#include "ui/framework/showables/IconOptions.h"

namespace Vrumble {

/// Says how large its icon is to be.
class IOptionedShowable : public virtual IShowable {
public:
    virtual IconOptions GetIconOptions() const = 0;
};

namespace ShowableExtensions {

/// The options of a showable that has some.
inline std::optional<IconOptions> IsOptioned(const IShowable& showable) {
    const auto* optioned = dynamic_cast<const IOptionedShowable*>(&showable);
    return optioned ? std::optional(optioned->GetIconOptions()) : std::nullopt;
}

}  // namespace ShowableExtensions

}  // namespace Vrumble
