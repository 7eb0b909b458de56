#pragma once

#include <cstdint>

#include "ui/framework/icons/LabeledIcon.h"

namespace Vrumble {

class WealthReward;
class WealthType;

/// Shows an amount of something that is counted.
class WealthItem final : public LabeledIcon {
    DECLARE_TYPE(WealthItem)
public:
    void Init(const WealthReward& reward);
    void Init(const WealthType& type, std::int64_t value);
    /// As much as the player has now.
    void Init(const WealthType& type);

    /// The kind shown last. Null before that.
    const WealthType* Type() const { return wealthType; }

private:
    const WealthType* wealthType = nullptr;  ///< kinds live as long as the program
};

}  // namespace Vrumble
