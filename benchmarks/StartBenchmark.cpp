#include <benchmark/benchmark.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

#include "Game.h"
#include "Sight.h"
#include "app/loading/LoadingService.h"
#include "app/online/ServerProcess.h"
#include "app/profile/Profile.h"
#include "app/profile/TutorialStep.h"
#include "engine/input/InputQueue.h"
#include "engine/platform/FrameLimiter.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Stopwatch.h"
#include "ui/menu/MainMenuWindow.h"

using namespace Vrumble;

namespace {

/// The system loads the program and its libraries, and the program ends at once.
bool LaunchesTheProgram() {
    const auto program = std::filesystem::read_symlink("/proc/self/exe").parent_path().parent_path() / "vrumble";
    return std::system(("'" + program.string() + "' --help >/dev/null").c_str()) == 0;
}

/// From the program's start, with its window and the real server, until the menu has taken a press.
void StartsUpToTheMenu(benchmark::State& state) {
    constexpr double Patience = 10'000;  // ms
    const ServerProcess server;
    Profile::SetTutorialStep(int(TutorialSystem::TutorialStep::End));
    std::optional<Game> game;
    for (auto _ : state) {
        Stopwatch waited;
        waited.Start();
        if (!LaunchesTheProgram()) return state.SkipWithError("the program doesn't start");
        game.emplace();
        FrameLimiter limiter;
        bool isTaken = false;
        DisposableSet listening;
        while (!isTaken && waited.ElapsedMilliseconds() < Patience) {
            game->RunFrame(limiter.Wait(game->FrameRateLimit()));
            if (!Scenes::FindFirst<MainMenuWindow>() || Scenes::FindFirst<LoadingService>()) continue;
            // An offer may stand in front of Play.
            const std::vector<Button*> buttons = Scenes::FindAll<Button>();
            const auto button = std::ranges::find_if(buttons, [](Button* each) { return Sight::CanReach(*each); });
            if (button == buttons.end()) continue;
            listening.Add((*button)->Clicked().Add([&] { isTaken = true; }));
            InputQueue::Tap(Sight::MiddleOf((*button)->GetRectTransform()));
        }
        if (!isTaken) state.SkipWithError("the menu takes no press");
    }
}
BENCHMARK(StartsUpToTheMenu)->Iterations(1)->Unit(benchmark::kMillisecond)->UseRealTime();

}  // namespace
