/*
 * Answers when a police car may come and from which angle, using the pursuit's rank and the
 * player's driving.
 */
#include "ride/police/CopAIMetadata.h"

#include "carlogic/handlers/CarHandler.h"
#include "carlogic/handlers/CarsInGameService.h"
#include "core/logs/Log.h"
#include "core/values/NumericExtensions.h"
#include "engine/base/Format.h"
#include "engine/math/Random.h"
#include "ride/police/Pursuit.h"

namespace Vrumble {

PursuitInfo PursuitInfo::GetInstance(const CopAIMetadata* metadata) {
    return metadata ? metadata->wantedInfo : Default();
}

bool PursuitInfo::IsActualRank() const {
    return IsActualRank(Pursuit::Rank());
}

bool SpawnInfo::IsPunish() {
    const CarsInGameService* cars = CarsInGameService::Instance();
    return cars && cars->Player() && cars->Player()->IsPunishRequired();
}

float SpawnInfo::CurrentRandomValue() const {
    // The usual draw starts at 0. The punishing one starts at the curve's first key, which may lie
    // lower: a key at -0.5 opens up angles that are otherwise out of reach.
    if (!IsPunish() || angleDistibution.Keys().empty()) return Random::Shared().Real(0, 1);
    const float from = angleDistibution.Keys().front().time;
    Log::Console(Format("punish player due his carma! {0}", from));
    return Random::Shared().Real(from, 1);
}

float SpawnInfo::GetSpawnAngle() const {
    // On the default curve a draw of 0.5 gives 105 degrees, to a random side.
    return RandomSign(angleDistibution.Evaluate(CurrentRandomValue()));
}

}  // namespace Vrumble
