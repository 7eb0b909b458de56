#include <malloc.h>

#include <cstdio>

#include "Player.h"
#include "engine/platform/Console.h"

using namespace Engine;

namespace {

/// Each line goes on from where the last one stopped and ends with a picture.
void PlayThrough(Player& player) {
    player.SetConnected(false).Wait(2).Picture("loading").Wait(5).Picture("no-connection");
    player.SetConnected(true).Press(Key::Escape).Wait(4).Picture("menu");
    player.SetConnected(false).SetLanguage(SystemLanguage::Russian).SwitchTo(2).Wait(2).Picture("loading-ru");
    player.Wait(5).Picture("no-connection-ru").SetConnected(true).Press(Key::Escape).Wait(4).Picture("ride");
    player.Show({"Look/Crossing", "Look/Chase", "Light/Day"}).Wait(3.2).Picture("crossing-day");
    player.Show({"Look/Crossing", "Look/Chase", "Light/Dusk"}).Wait(3.2).Picture("crossing-dusk");
    player.Show({"Look/Crossing", "Look/Chase", "Light/Rain", "Prefabs/Effects/Rain"})
        .Wait(3.2)
        .Picture("crossing-rain");
    player.Show({"Look/Effects", "Light/Day"}).Wait(2).Picture("effects");
    player.Show({"Prefabs/UI/Gallery"}).Wait(0.5).Picture("widgets");
}

}  // namespace

int main(int count, char** arguments) {
    if (count != 2) return std::fputs("playthrough FOLDER   plays the game and saves its pictures there\n", stderr), 2;
    ::mallopt(M_TRIM_THRESHOLD, 1 << 30);
    ::mallopt(M_MMAP_THRESHOLD, 32 << 20);
    ::mallopt(M_TOP_PAD, 64 << 20);
    try {
        Player player(arguments[1]);
        PlayThrough(player);
        const int failures = player.Finish();
        if (failures > 0) std::printf("%d errors\n", failures);
        return failures > 0;
    } catch (...) {
        Engine::Console::Exception(std::current_exception());
        return 1;
    }
}
