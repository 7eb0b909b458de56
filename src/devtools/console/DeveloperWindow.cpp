/*
 * Gives developers shortcuts that add points, move or clear the daily bonus and export settings as
 * a bundle. They act directly on the score, the session's profile and the registered settings, and
 * don't depend on each other's order. OnStart destroys the owner in a build that isn't for
 * developers.
 */
#include "devtools/console/DeveloperWindow.h"

#include <cstdint>
#include <utility>

#include "app/online/RemoteConfig.h"
#include "app/profile/Profile.h"
#include "combat/weapons/assets/WeaponAssetsMap.h"
#include "core/app/PlatformConditioned.h"
#include "engine/base/NumberText.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/DateTime.h"
#include "engine/ui/controls/TextField.h"
#include "scoring/sheets/Score.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(DeveloperWindow, BASES(NavigableWindow) FIELDS(tyresInput, exportedFile)
                                 CALLS(GainTyres, SetLastDailyBonusClaimAsYesterday, ResetDailyBonuses, ExportSettings))

void DeveloperWindow::OnStart() {
    if (!PlatformConditioned::IsDevBuild()) Destroy(&Owner());
}

void DeveloperWindow::GainTyres() {
    // Text that gives no number, such as "abc", changes nothing. A 0 does count as a number and is
    // passed on.
    if (const auto amount = ParseInteger<std::uint32_t>(tyresInput->GetText()))
        ScoreSystem::Score::GainVrumblePoints("DeveloperWindow", *amount, true);
}

void DeveloperWindow::SetLastDailyBonusClaimAsYesterday() {
    Profile::Session().dailyBonus.SetLastClaim(DateTime::Now() - TimeSpan::FromDays(1));
}

void DeveloperWindow::ResetDailyBonuses() {
    Profile::Session().dailyBonus.Reset();
}

void DeveloperWindow::ExportSettings() {
    using WeaponSystem::WeaponAssetsMap;
    ConfigContainers containers = WeaponAssetsMap::RemoteConfigurer::GetContainers(WeaponAssetsMap::Current());
    // The weapons' containers stand first in the bundle, followed by those of the registered
    // settings in their order.
    for (IConfigSettings* settings : RemoteConfig::GetRegisteredSettings())
        for (auto& container : settings->GetPackableContainers()) containers.push_back(std::move(container));
    exportedFile->SetText(RemoteConfig::PackToBundle(containers, RemoteConfig::CurrentBranch()).string());
}

}  // namespace Vrumble
