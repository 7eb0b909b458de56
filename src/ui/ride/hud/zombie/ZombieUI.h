#pragma once

#include <cstdint>

#include "ride/modes/Zombie.h"
#include "ui/ride/hud/GameModeUI.h"

namespace Vrumble {

class TextGUI;
class ZombieBossPointer;

/// Counts the zombies and bosses that the player has destroyed, and points at the latest boss.
class ZombieUI final : public GameModeUI<Zombie> {
    DECLARE_TYPE(ZombieUI)

public:
    ZombieBossPointer* GetZombieBossPointer() const { return zombieBossPointer; }
    void DisplaySimpleZombieKill(std::int64_t count);
    void DisplayBossesZombieKill(std::int64_t count);

protected:
    void Entry() override;
    void UpdateView() override;

private:
    Handle<ZombieBossPointer> zombieBossPointer;
    Handle<TextGUI> simpleZombieCount;
    Handle<TextGUI> bossZombieCount;
};

}  // namespace Vrumble
