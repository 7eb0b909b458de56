/*
 * Connects the ride's district to the game. Creation picks the location, initialises its processor
 * and wires the events; start lets the processor build; later the player's moves are passed on to
 * it. The static queries answer through the one instance and fall back to defaults while there is
 * no processor.
 */
#include "world/map/MapGenerator.h"

#include "core/sound/MusicManager.h"
#include "engine/base/Error.h"
#include "vehicles/registry/VehicleMessages.h"
#include "world/locations/Location.h"
#include "world/map/Map.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {

// After the game mode, which may choose the location, and before whoever places cars.
DEFINE_TYPE(MapGenerator, BASES(DisposableBehaviour) FIELDS(fixedLocation) CREATION_ORDER(-1))

MapGenerator::MapGenerator() = default;
MapGenerator::~MapGenerator() = default;

Vector3 MapGenerator::SpawnPosition() {
    return instance && instance->processor ? instance->processor->SpawnPosition() : Vector3();
}

Quaternion MapGenerator::SpawnRotation() {
    return instance && instance->processor ? instance->processor->SpawnRotation() : Quaternion();
}

std::string MapGenerator::TryGetSectorName(Vector3 position) {
    return instance && instance->processor ? instance->processor->TryGetSectorName(position) : "";
}

void MapGenerator::OnCreate() {
    instance = this;
    const Location* location = fixedLocation ? fixedLocation.Get() : Location::Current();
    if (!location) throw InvalidOperationError("There is no location to ride in");
    MusicManager::SetTrackList([music = location->Music()] { return music; });
    AddToThis(Disposable([] { MusicManager::SetTrackList({}); }));
    auto made = location->GetProcessor();
    made->Init(GetTransform());
    // Stored only after Init has returned. If Init throws, the member stays null and the static
    // queries keep giving their defaults.
    processor = std::move(made);
    AddToThis(processor->SectorGenerated().Subscribe([this](Sector& sector) { sectorGenerated.Raise(sector); }));
    VehicleMessages::SetMoveDistance(float(Map::SectorSize()));
    // The subscription can outlast the processor, which OnStart drops on failure, so each move
    // checks for it first.
    AddToThis(VehicleMessages::PlayerMoved().Subscribe([this](Vector3 position) {
        if (processor) processor->OnPlayerMove(position);
    }));
}

void MapGenerator::OnStart() {
    if (!processor) return;
    try {
        processor->StartProcessing();
    } catch (...) {
        // Rather no district than one with holes.
        processor.reset();
        // The caller still learns of the failure, while later queries find no processor.
        throw;
    }
}

void MapGenerator::OnDisposing() {
    processor.reset();
    Roadmap::SaveLog();
}

}  // namespace Vrumble
