/*
 * Gathers collected amounts by kind in a static map, which is emptied when a ride's instance is
 * created. A transfer moves the money among them to the wallet, on request or when the application
 * quits.
 */
#include "world/collectibles/CollectibleWealth.h"

#include <utility>

#include "core/storage/SaveBatch.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Application.h"
#include "scoring/sheets/Score.h"
#include "world/collectibles/CollectibleBucks.h"

namespace Vrumble {

DEFINE_TYPE(CollectibleWealth, BASES(DisposableBehaviour))

OrderedMap<const WealthType*, std::int64_t>& CollectibleWealth::Wealths() {
    static FirstUse<OrderedMap<const WealthType*, std::int64_t>> wealths;
    return wealths;
}

void CollectibleWealth::OnCreate() {
    Wealths().clear();
    AddToThis(CollectibleBucks::Collected().Subscribe(
        [](const WealthType& type, std::int32_t value) { Wealths()[&type] += value; }));
    // A ride during which the window is closed keeps its points, too.
    AddToThis(Application::Quitting().Subscribe([] {
        // Lives to the end of the block, so it spans the saving of both wallet and score.
        const SaveBatch batch;
        TransferWealthToPlayerAccount();
        ScoreSystem::Score::Save();
    }));
}

void CollectibleWealth::TransferWealthToPlayerAccount() {
    // Taking an amount leaves 0 behind, so a second call adds nothing twice. Kinds that aren't
    // money stay in the map.
    for (auto& [type, amount] : Wealths())
        if (const auto* money = dynamic_cast<const WealthType::Money*>(type))
            Money::Put(*money, std::exchange(amount, 0));
    Wealth::SaveTotal();
}

}  // namespace Vrumble
