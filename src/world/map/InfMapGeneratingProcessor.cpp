/*
 * Builds an endless district around the player and removes what is left behind. Init picks the
 * preset and the start cell, and must come before StartProcessing, which prepares the templates
 * and builds the start area at once. From then on player moves and the camera's view put missing
 * cells into a queue, and a routine creates at most one sector per frame from it. A second queue
 * and routine take away distant sectors. The map keeps the template and turn chosen for a cell,
 * while `createdSectors` holds only the sectors that stand now.
 */
#include "world/map/InfMapGeneratingProcessor.h"

#include <cmath>
#include <optional>

#include "core/graphics/RideCamera.h"
#include "core/logs/Log.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/graphics/Camera.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/DateTime.h"
#include "world/locations/GeneratableLocation.h"
#include "world/map/MapPreset.h"
#include "world/roadmap/Roadmap.h"
#include "world/weather/WeatherDispatcher.h"

namespace Vrumble {
namespace {

MapGeneratingConfig ConfigOf(const GeneratableLocation& location) {
    MapGeneratingConfig custom;
    return location.UsesCustomConfig(custom) ? custom : MapGeneratingConfig();
}

/// What the ride's camera shows, as long as that has an end.
std::optional<CameraView> GetRideView() {
    const Camera* camera = RideCamera::Current();
    return camera && camera->IsOrthographic() ? std::optional(camera->GetView()) : std::nullopt;
}

// Measures the way from the camera along its right and up axes, so depth plays no part. With a
// half height of 20, an aspect of 2 and sectors of 50 metres, a cell counts as visible up to 20 *
// 2 + 50 = 90 metres sideways.
bool IsInView(const CameraView& view, Cell cell) {
    const Vector3 way = Map::Cell2Position(cell) - view.position;
    const auto margin = static_cast<float>(Map::SectorSize());  // it stands before its first house shows
    return std::abs(Dot(way, view.right)) < view.halfHeight * view.aspect + margin &&
           std::abs(Dot(way, view.up)) < view.halfHeight + margin;
}

}  // namespace

InfMapGeneratingProcessor::InfMapGeneratingProcessor(const GeneratableLocation& location)
    : InfMapGeneratingProcessor(location.Data(), ConfigOf(location)) {}

InfMapGeneratingProcessor::InfMapGeneratingProcessor(const LocationData& data, const MapGeneratingConfig& config)
    : config(config), currentLocationData(data) {}

InfMapGeneratingProcessor::~InfMapGeneratingProcessor() {
    // The watch and both routines work on this object's members, so they must not outlive it.
    viewWatch.Dispose();
    generateProcess.Stop();
    degenerateProcess.Stop();
    // There is no log yet if the ride ends before StartProcessing.
    if (statsLog) statsLog->ReleaseAllInfo("disposing");
}

EnemySpawnPolicy InfMapGeneratingProcessor::GetEnemySpawnPolicy() const {
    EnemySpawnPolicy own;
    // An overriding policy of the location goes before the one in the config.
    return currentLocationData.GetEnemySpawnPolicy().UsesOverriding(own) ? own : config.enemySpawnPolicy;
}

void InfMapGeneratingProcessor::Init(Transform& container) {
    instantiateContainer = &container;
    const auto& presets = currentLocationData.Presets();
    if (presets.empty()) throw OutOfRangeError("presets length", "The location has no road layout preset");
    preset = presets.front();
    startSector = preset->StartSector();
    // The preset's own start sector goes before the location's. If neither has one, the start cell
    // gets a random sector like any other.
    if (!startSector) startSector = currentLocationData.StartSector();
    spawnCell = playerCell = preset->StartCell();
    Roadmap::InitInstance(*preset);
    // This is a static setting of Map, not one of this object; IsInView reads it back as its
    // margin.
    Map::SetSectorSize(currentLocationData.SectorSize());
}

void InfMapGeneratingProcessor::StartProcessing() {
    // The weather subscribes before the first sector is raised, so it hears of the start area too.
    InitWeather();
    statsLog = std::make_unique<Log>(
        "generate-stats", Log::Options{16384, Format("\n-----\n\nsession at [{0}]\n---\n", DateTime::Now())});
    statsLog->SetWriteInstantly(false);

    statsLog->StartTimer();
    templates = SectorTemplates(currentLocationData);
    if (startSector) templates.AddStartSector(*startSector);
    templates.Require(*preset);
    statsLog->AddText(Format("assign time {0:0,0}", statsLog->GetElapsedTicks()));

    statsLog->RestartTimer();
    GenerateStartArea();
    statsLog->AddText(Format("pregen radius {0}\n", config.pregenRadius) +
                      Format("total generate ticks {0:0,0}\n", statsLog->GetElapsedTicks()) + "--------------\n");
}

/// A ride without weather is still a ride.
void InfMapGeneratingProcessor::InitWeather() {
    try {
        WeatherDispatcher& weather = WeatherDispatcher::Instance();
        weather.Init();
        weather.AddToThis(sectorGenerated.Subscribe([&weather](Sector& sector) { weather.OnSectorGenerated(sector); }));
    } catch (...) {
        Log::Shout(std::current_exception());
    }
}

void InfMapGeneratingProcessor::GenerateStartArea() {
    // Entering the start sector in the map first makes GetInfo return it instead of choosing one
    // at random.
    if (startSector)
        map.Set(spawnCell, {startSector->Name(), preset->GetCellInfo(spawnCell).corner - startSector->BaseCorner()});
    CreateEnabledSector(spawnCell);
    PregenStartArea(config.pregenRadius);
    Map::ForEachAround(spawnCell, config.generateRadius, [this](Cell cell) { CreateEnabledSector(cell); });
}

// Settles the template and turn of the cells around the start ahead of time and, unless the mode
// is InfoOnly, also makes a hidden sector for each. Those wait by template id, not by cell, so any
// cell that needs the template can take one.
void InfMapGeneratingProcessor::PregenStartArea(int radius) {
    Stopwatch time;
    time.Start();
    Transform* hidden = nullptr;
    if (config.pregenMode != PregenMode::InfoOnly) {
        hidden = &SceneObject::Create("Disabled Sectors")->GetTransform();
        // The parent is inactive before anything is placed under it, so the sectors made there
        // don't show until they get another parent.
        hidden->Owner().SetActive(false);
    }
    for (Cell cell : Map::GetCellsAround(spawnCell, radius)) {
        const SectorInfo info = GetInfo(cell);
        if (hidden) pregeneratedSectors[info.id].push(&MakeSector(info, {}, *hidden));
    }
    statsLog->AddText(Format("pregen time is {0:0,0} ticks", time.ElapsedTicks()));
}

// A cell is decided once and then remembered, so a sector that was removed comes back with the
// same template and turn when the player returns.
SectorInfo InfMapGeneratingProcessor::GetInfo(Cell cell) {
    SectorInfo info = map[cell];
    if (info.IsEmpty()) {
        info = GetRandomSector(cell);
        map.Set(cell, info);
    }
    return info;
}

SectorInfo InfMapGeneratingProcessor::GetRandomSector(Cell cell) {
    const ConnectableInfo needed = preset->GetCellInfo(cell);
    // The choice takes the neighbours into account, so it depends on which cells were settled
    // before this one.
    const Sector& sector = templates.Choose(needed.type, map.GetNeighbourSectors(cell));
    // The template's own orientation is taken off: needed corner 1 and base corner 3 give -2, the
    // same as 2 quarter turns.
    int corner = needed.corner - sector.BaseCorner();
    if (!sector.Symmetric()) corner += SectorTypeExtensions::GetRandomCorner(needed.type);
    return {sector.Name(), corner};
}

Sector* InfMapGeneratingProcessor::GetSectorAt(Cell cell) const {
    const auto found = createdSectors.find(cell);
    return found == createdSectors.end() ? nullptr : found->second.Get();
}

// Fills the cell at once, from the hidden sectors if one has the right template, otherwise with a
// new one. It writes to the log, so it can't run before StartProcessing has made that.
void InfMapGeneratingProcessor::CreateEnabledSector(Cell cell) {
    if (HasSectorAt(cell)) return statsLog->AddText("this sector already generated!");
    const SectorInfo info = GetInfo(cell);
    const Vector3 position = Map::Cell2Position(cell);

    Sector* sector = nullptr;
    if (auto& hidden = pregeneratedSectors[info.id]; !hidden.empty()) {
        sector = hidden.front();
        hidden.pop();
        // The sector is moved while still hidden, so it is in place when the new parent makes it
        // visible.
        sector->GetTransform().SetPositionAndRotation(position, info.GetRotation());
        sector->GetTransform().SetParent(instantiateContainer);
    } else {
        sector = &MakeSector(info, position, *instantiateContainer);
    }
    sector->SetName(cell.ToString() + " " + sector->OriginalName());

    // Entered before the event is raised, so the cell already counts as taken while listeners run.
    createdSectors.try_emplace(cell, sector);
    sectorGenerated.Raise(*sector);
}

// Hidden and visible sectors are both made here, so a hidden one needs no further Init or scaling
// when it is taken into use.
Sector& InfMapGeneratingProcessor::MakeSector(const SectorInfo& info, Vector3 position, Transform& parent) {
    Sector& sector = *Instantiate(templates.Get(info.id), {position, info.GetRotation(), &parent});
    sector.Init(info.id);
    currentLocationData.ApplyScaleOverridings(sector.GetTransform());
    return sector;
}

void InfMapGeneratingProcessor::OnPlayerMove(Vector3 position) {
    playerCell = Map::Position2Cell(position);
    for (Cell cell : Map::GetCellsAround(playerCell, config.generateRadius)) Require(cell);
    Require(playerCell);
    // The watch starts with the first move and is then kept; later moves find it running.
    if (viewWatch.IsDisposed()) viewWatch = Streams::EveryFrame().Subscribe([this](Unit) { RequireCellsInView(); });

    ++moveCounter;
    // With a value of 5 the clean-up runs on moves 5, 10, 15 and so on; 0 or less turns it off.
    if (config.destroyPerGenerateCycle > 0 && moveCounter % config.destroyPerGenerateCycle == 0) DegenerateArea();
}

void InfMapGeneratingProcessor::Require(Cell cell) {
    // The set holds the cells that wait in the queue, so asking for one again, as happens every
    // frame, doesn't queue it twice.
    if (HasSectorAt(cell) || !cellsInGenerationProcess.insert(cell).second) return;
    generateQueue.push(cell);
    if (!generateProcess.IsRunning()) generateProcess = RunRoutine(GenerateRoutine(), FirstStep::NextFrame);
}

void InfMapGeneratingProcessor::RequireCellsInView() {
    constexpr int Farthest = 3;  // sectors beyond those that stand anyway
    const std::optional<CameraView> view = GetRideView();
    // Without an orthographic camera only the player's moves ask for cells.
    if (!view) return;
    for (Cell cell : Map::GetCellsAround(playerCell, config.generateRadius + Farthest))
        if (IsInView(*view, cell)) Require(cell);
}

Routine InfMapGeneratingProcessor::GenerateRoutine() {
    co_await NextFrame();
    while (!generateQueue.empty()) {
        const Cell cell = generateQueue.front();
        generateQueue.pop();
        // Taken out of the set before the attempt, or a cell whose creation fails could never be
        // queued again.
        cellsInGenerationProcess.erase(cell);
        // Cells that were filled in the meantime don't use up a frame.
        if (HasSectorAt(cell)) continue;
        // One that fails may be asked for again, and those behind it in the queue still come.
        Guarded([&] { CreateEnabledSector(cell); });
        co_await NextFrame();
    }
}

bool InfMapGeneratingProcessor::IsLeftBehind(Cell cell) const {
    // Twice the squared radius is the squared distance to the corner of the square around the
    // player. For radius 3 the limit is 18: a cell 3 east and 3 north stays, one 4 east and 2
    // north (20) may go.
    if (cell.SqrDistance(playerCell) <= 2 * config.generateRadius * config.generateRadius) return false;
    const std::optional<CameraView> view = GetRideView();
    // A distant sector stays while it is in view; RequireCellsInView might otherwise ask for it
    // again right after its removal.
    return !view || !IsInView(*view, cell);
}

void InfMapGeneratingProcessor::DegenerateArea() {
    // Cells are only queued here, as erasing them would disturb the loop over `createdSectors`.
    // One that still waits from an earlier pass may be queued twice; the routine then finds no
    // sector the second time and goes on.
    for (const auto& [cell, sector] : createdSectors)
        if (IsLeftBehind(cell)) degenerateQueue.push(cell);
    if (!degenerateProcess.IsRunning()) degenerateProcess = RunRoutine(DegenerateRoutine(), FirstStep::NextFrame);
}

Routine InfMapGeneratingProcessor::DegenerateRoutine() {
    // The wait is part of the loop header, so a skipped cell takes a frame as well.
    for (; !degenerateQueue.empty(); co_await NextFrame()) {
        const Cell cell = degenerateQueue.front();
        degenerateQueue.pop();
        // The player may have come back since.
        Sector* sector = IsLeftBehind(cell) ? GetSectorAt(cell) : nullptr;
        if (!sector) continue;
        // The cell is free again before its sector goes, so it can be refilled from then on.
        createdSectors.erase(cell);
        sector->Degenerate();
    }
}

}  // namespace Vrumble
