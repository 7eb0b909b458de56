#pragma once

#include <memory>
#include <queue>
#include <unordered_map>
#include <unordered_set>

#include "engine/base/OrderedMap.h"
#include "engine/events/Disposable.h"
#include "engine/time/Routine.h"
#include "world/locations/LocationData.h"
#include "world/map/IMapGeneratingProcessor.h"
#include "world/map/Map.h"
#include "world/map/MapGeneratingConfig.h"
#include "world/map/SectorTemplates.h"

namespace Vrumble {

class GeneratableLocation;
class Log;

/// Builds a district without end out of sectors, where the player is and only there.
///
/// What stands on a cell is decided when somebody first needs to know, and holds for the rest of the ride: a sector
/// that was left behind comes back as it was. Whatever the ride's camera shows stands, too, however far it sees.
class InfMapGeneratingProcessor final : public IMapGeneratingProcessor {
public:
    explicit InfMapGeneratingProcessor(const GeneratableLocation& location);
    explicit InfMapGeneratingProcessor(const LocationData& data, const MapGeneratingConfig& config = {});
    ~InfMapGeneratingProcessor() override;

    Event<Sector&>& SectorGenerated() override { return sectorGenerated; }
    EnemySpawnPolicy GetEnemySpawnPolicy() const override;
    Vector3 SpawnPosition() const override { return Map::Cell2Position(spawnCell); }
    std::string TryGetSectorName(Vector3 position) const override { return map[Map::Position2Cell(position)].id; }
    IPositionBunchProvider* GetPositionBunchProvider() const override { return nullptr; }

    /// Raises OutOfRangeError for a location without a road layout.
    void Init(Transform& instantiateContainer) override;
    /// Raises InvalidOperationError when the location has no sector of a shape that its layout needs.
    void StartProcessing() override;
    /// Begins to bring one sector and take one away in each frame, until the surroundings are right.
    void OnPlayerMove(Vector3 position) override;

    /// The sector that stands there now, or null.
    Sector* GetSectorAt(Cell cell) const;
    bool HasSectorAt(Cell cell) const { return createdSectors.contains(cell); }
    int SectorCount() const { return int(createdSectors.size()); }
    /// Whether one will stand there soon.
    bool IsInCreating(Cell cell) const { return cellsInGenerationProcess.contains(cell); }
    const Map& GetMap() const { return map; }
    /// A new choice of what could stand on the cell. The map isn't told of it.
    SectorInfo GetRandomSector(Cell cell);

private:
    void InitWeather();
    void GenerateStartArea();
    void PregenStartArea(int radius);

    /// Decides it when that is still open.
    SectorInfo GetInfo(Cell cell);

    void CreateEnabledSector(Cell cell);
    Sector& MakeSector(const SectorInfo& info, Vector3 position, Transform& parent);
    /// Lets it be built unless it stands or waits already.
    void Require(Cell cell);
    Routine GenerateRoutine();

    /// Where the player's next notice would come too late.
    void RequireCellsInView();

    bool IsLeftBehind(Cell cell) const;
    void DegenerateArea();
    Routine DegenerateRoutine();

    Event<Sector&> sectorGenerated;
    const MapGeneratingConfig config;
    const LocationData currentLocationData;
    Handle<Transform> instantiateContainer;
    Handle<MapPreset> preset;
    Handle<Sector> startSector;
    SectorTemplates templates;
    Map map;
    Cell spawnCell;
    Cell playerCell;

    OrderedMap<Cell, Handle<Sector>> createdSectors;
    std::unordered_map<SectorId, std::queue<Handle<Sector>>> pregeneratedSectors;  ///< hidden, by template

    std::queue<Cell> generateQueue;
    std::unordered_set<Cell> cellsInGenerationProcess;  ///< queued cells that have no sector yet
    RoutineHandle generateProcess;
    Disposable viewWatch;
    int moveCounter = 0;
    std::queue<Cell> degenerateQueue;
    RoutineHandle degenerateProcess;

    std::unique_ptr<Log> statsLog;
};

}  // namespace Vrumble
