#include "devtools/console/DeveloperWindow.h"

#include <cstdint>

#include "app/profile/Profile.h"
#include "core/app/PlatformConditioned.h"
#include "engine/base/NumberText.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/DateTime.h"
#include "engine/ui/controls/TextField.h"
#include "scoring/sheets/Score.h"

namespace Vrumble {

DEFINE_TYPE(DeveloperWindow, BASES(NavigableWindow) FIELDS(tyresInput)
                                 CALLS(GainTyres, SetLastDailyBonusClaimAsYesterday, ResetDailyBonuses))

void DeveloperWindow::OnStart() {
    if (!PlatformConditioned::IsDevBuild()) Destroy(&Owner());
}

void DeveloperWindow::GainTyres() {
    if (const auto amount = ParseInteger<std::uint32_t>(tyresInput->GetText()))
        ScoreSystem::Score::GainVrumblePoints("DeveloperWindow", *amount, true);
}

void DeveloperWindow::SetLastDailyBonusClaimAsYesterday() {
    Profile::Session().dailyBonus.SetLastClaim(DateTime::Now() - TimeSpan::FromDays(1));
}

void DeveloperWindow::ResetDailyBonuses() {
    Profile::Session().dailyBonus.Reset();
}

}  // namespace Vrumble
