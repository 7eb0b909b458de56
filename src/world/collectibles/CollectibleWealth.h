#pragma once

#include <cstdint>

#include "core/lifetime/DisposableBehaviour.h"
#include "engine/base/OrderedMap.h"

namespace Vrumble {

class WealthType;

/// Adds up what the player collects in a ride. The ride's scene has one.
class CollectibleWealth final : public DisposableBehaviour {
    DECLARE_TYPE(CollectibleWealth)
public:
    /// Puts the currencies that were collected since the last call into the wallet, and saves it.
    static void TransferWealthToPlayerAccount();

protected:
    void OnCreate() override;

private:
    /// What was collected, by kind; without what is in the wallet already.
    static OrderedMap<const WealthType*, std::int64_t>& Wealths();
};

}  // namespace Vrumble
