#include <benchmark/benchmark.h>

#include "ride/GameMode.h"
#include "scoring/missions/MissionSettings.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

using namespace Vrumble;
using namespace Vrumble::ScoreSystem;

/// Something is wrecked during a ride, while the mission asks for it and for two other things.
static void CountingOneEvent(benchmark::State& state) {
    const std::vector<SerializableQuest> quests{
        {"kill.cop_car", 30000}, {"Survive", 30000, true}, {"kill.zombie", 30000}};
    MissionSettings::Current().missions.assign(1, {.quests = quests});
    GameMode::None mode;
    mode.Init();
    mode.Start();
    for (auto _ : state) Score::Achieve(ScoreType::DestroyCopCars, 1);
    mode.GameOver();
}
BENCHMARK(CountingOneEvent)->Iterations(25000);
