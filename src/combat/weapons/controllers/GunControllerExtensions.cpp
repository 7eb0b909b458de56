/*
 * Builds bursts out of timed streams whose ticks each call `Attack` on the gun, and can chain a
 * reload behind them. The streams hold the gun by a handle, so ticks that come after it is gone
 * pass without a shot.
 */
#include "combat/weapons/controllers/GunControllerExtensions.h"

#include <algorithm>

#include "combat/weapons/controllers/GunController.h"
#include "engine/events/Streams.h"
#include "engine/scene/Handle.h"

namespace Vrumble::WeaponSystem::GunControllerExtensions {

Stream<Unit> ObservableBurstAttack(GunController& gun, int burstLength, float preferredInterval) {
    // Counted once, when the stream is built: 5 asked with 3 in the clip gives one shot at once
    // and two on the interval.
    const int shots = std::min(gun.CurrentAmmoInClip(), burstLength);
    const float interval = std::max(preferredInterval, gun.Data().AttackInterval());
    const auto shoot = [gun = Handle<GunController>(&gun)](Unit now) {
        if (gun) gun->Attack();
        return now;
    };
    return Streams::Return(Unit{}).Then(Streams::Interval(interval).AsUnit().Take(shots - 1)).Map(shoot);
}

Stream<Unit> ObservableBurstThenReload(GunController& gun, int burstLength, float preferredInterval) {
    constexpr int FramesToWait = 3;
    const Handle<GunController> handle = &gun;
    const auto reload = [handle](Unit now) {
        if (handle) handle->Reload();
        return now;
    };
    // Asked only after the wait; the stream ends on the first frame that finds the gun idle or
    // gone.
    const auto isReloading = [handle](Unit) { return handle && handle->IsReloading(); };
    return ObservableBurstAttack(gun, burstLength, preferredInterval)
        .Then(Streams::Return(Unit{}).Map(reload))
        .Then(Streams::AfterFrames(FramesToWait))
        .Then(Streams::EveryFrame().TakeWhile(isReloading));
}

}  // namespace Vrumble::WeaponSystem::GunControllerExtensions
