/*
 * Shows the kill counts of a zombie ride and passes each boss that appears to the boss pointer.
 * Entry subscribes to mode starts and boss appearances, while UpdateView reads both totals and
 * writes them as text.
 */
#include "ui/ride/hud/zombie/ZombieUI.h"

#include "combat/weapons/targets/ZombieBossSetter.h"
#include "engine/base/Format.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/ride/hud/zombie/ZombieBossPointer.h"

namespace Vrumble {

DEFINE_TYPE(ZombieUI, BASES(GameModeUI<Zombie>) FIELDS(zombieBossPointer, simpleZombieCount, bossZombieCount))

void ZombieUI::Entry() {
    ShowHUD();
    AddToThis(GameMode::OnGameModeStarted().Subscribe([this](GameMode&) { ShowHUD(); }));
    AddToThis(ZombieBossSetter::BossAppeared().Subscribe(
        [this](VehicleController& boss) { zombieBossPointer->SetBoss(boss); }));
}

void ZombieUI::UpdateView() {
    // Both totals come from static calls, so no mode instance is needed here.
    DisplaySimpleZombieKill(Zombie::SimpleZombieKill());
    DisplayBossesZombieKill(Zombie::BossesZombieKill());
}

void ZombieUI::DisplaySimpleZombieKill(std::int64_t count) {
    simpleZombieCount->SetText(Format("x{0}", count));
}

void ZombieUI::DisplayBossesZombieKill(std::int64_t count) {
    bossZombieCount->SetText(Format("x{0}", count));
}

}  // namespace Vrumble
