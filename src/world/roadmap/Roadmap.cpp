/*
 * Holds the scene's current roadmap, finds roads near a cell and times path searches. FindPath
 * moves a goal that is no road to a neighbouring cell, lets PathSearch do the work, and adds the
 * time to one of two totals, depending on whether a path came back. SaveLog writes both totals
 * out.
 */
#include "world/roadmap/Roadmap.h"

#include <memory>

#include "core/app/DebugExts.h"
#include "core/lifetime/SceneLifetimeObject.h"
#include "core/logs/Log.h"
#include "core/timers/TimeHolder.h"
#include "engine/base/FirstUse.h"
#include "engine/time/Stopwatch.h"
#include "world/roadmap/PathSearch.h"

namespace Vrumble {
namespace {

Roadmap* current = nullptr;

// Both hold the times of all searches since the program started.
Utils::TimeHolder pathCalc;
Utils::TimeHolder failedPathCalc;

/// The first of the sequence, else the other cell.
Cell FirstOr(auto roads, Cell other) {
    const auto first = roads.begin();
    return first == roads.end() ? other : *first;
}

}  // namespace

Roadmap* Roadmap::Current() {
    return current;
}

void Roadmap::InitInstance(const MapPreset& preset) {
    const auto roadmap = std::make_shared<Roadmap>(preset);
    current = roadmap.get();
    // The captured pointer keeps the roadmap alive; `current` only borrows it. The comparison
    // spares a newer roadmap that has become current in the meantime.
    AddToScene(Disposable([roadmap] {
        if (current == roadmap.get()) current = nullptr;
    }));
}

void Roadmap::SaveLog() {
    static FirstUse<Log> log("roadmap", Log::Options::Create_4KB());
    log->AddText(pathCalc.ToString("path calc"));
    log->AddText(failedPathCalc.ToString("failed path calc"));
}

Cell Roadmap::GetNearestRoad(Vector3 position) const {
    const Cell cell = Map::Position2Cell(position);
    return IsRoad(cell) ? cell : FirstOr(GetNearestRoadsInRange(cell, 4), cell);
}

Cell Roadmap::AccurateGetNearestRoad(const MapPreset& preset, Cell from) {
    return FirstOr(GetRoadsInRange(preset, from, 4), from);
}

Cell Roadmap::FastGetNearestRoad(const MapPreset& preset, Cell from, Cell to) {
    const Cell ahead = (to - from).ClampToDir();
    const Cell left = from + ahead.TurnAnticlockwise(), right = from + ahead.TurnClockwise();
    // On a diagonal the two turned directions alone are candidates. The left one is returned
    // without a test, so callers can't rely on getting a road.
    if (ahead.IsDiagonal()) return preset.IsRoad(right) ? right : left;
    // Straight ahead comes first, then the sides, and the cell facing away from `to` last.
    for (const Cell neighbor : {from + ahead, left, right, from + ahead.Reverse()})
        if (preset.IsRoad(neighbor)) return neighbor;
    return from + ahead;
}

std::vector<Cell> Roadmap::FindPath(const MapPreset& preset, Cell start, Cell goal) {
    Stopwatch timer;
    timer.Start();
    if (!preset.IsRoad(goal)) {
        // Looks from the goal towards the start, so the way ends on the near side if there is a
        // road. The start is passed on as it is.
        goal = FastGetNearestRoad(preset, goal, start);
        DebugExts::DrawCross(Map::Cell2Position(goal) + Vector3::Up(), {1, 1, 0});
    }
    std::vector<Cell> path = PathSearch(preset, start, goal).Run();
    (path.empty() ? failedPathCalc : pathCalc).IncreaseTime(timer.ElapsedMilliseconds());
    return path;
}

}  // namespace Vrumble
