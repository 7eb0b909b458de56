#pragma once

#include <optional>

#include "ui/framework/showables/IShowable.h"
#include "ui/framework/showables/OptionedText.h"

namespace Vrumble {

/// Texts about something, for windows that have room for more than its name.
class IDetailedInfo {
public:
    virtual ~IDetailedInfo() = default;
    /// Isn't called `Name`, which assets have already.
    virtual OptionedText GetName() const = 0;
    virtual OptionedText ShortInfo() const = 0;
    /// The description, where there is one.
    virtual std::optional<OptionedText> HasDescription() const = 0;
};

/// The base is virtual because many of these have icon options as well.
class IDetailedShowable : public virtual IShowable {
public:
    virtual const IDetailedInfo& DetailedInfo() const = 0;
};

}  // namespace Vrumble
