/*
 * Launders a share of the cash when the player's car touches a checkpoint, and keeps checkpoints
 * apart. A static catalogue, shared by the checkpoints, holds the occupied cells and those that
 * have laundered. At its start a checkpoint either registers there and begins to listen for
 * touches, or switches its object off. The catalogue outlives the single checkpoint, so it has to
 * be reset between rides.
 */
#include "ride/modes/chasing/CashLaunderEventor.h"

#include <algorithm>
#include <unordered_map>
#include <unordered_set>

#include "core/logs/Log.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "ride/modes/Chasing.h"
#include "vehicles/CarExtensions.h"
#include "world/map/Map.h"

namespace Vrumble {

DEFINE_TYPE(CashLaunderEventor, BASES(TriggerEventor) FIELDS(launderingPart))

namespace {

constexpr float CheckpointLingers = 3;  ///< seconds after it has laundered

struct CheckpointCatalogue {
    // Outlasts the checkpoint's object, so one that is created again in such a cell stays off.
    std::unordered_set<Cell> launderedCells;
    std::unordered_map<Cell, std::unordered_set<Cell>> occupiedAreas;  ///< by `GetCellKey`
    int checkPointSpawnRadius = 6;                                     ///< cells
};

CheckpointCatalogue& Checkpoints() {
    static FirstUse<CheckpointCatalogue> catalogue;
    return catalogue;
}

}  // namespace

Event<float>& CashLaunderEventor::OnCashLaundered() {
    static FirstUse<Event<float>> cashLaundered;
    return cashLaundered;
}

void CashLaunderEventor::InitSpawnRadius(std::uint8_t value) {
    Checkpoints().checkPointSpawnRadius = value;
}

void CashLaunderEventor::ResetCatalogue() {
    Checkpoints().launderedCells.clear();
    Checkpoints().occupiedAreas.clear();
}

Cell CashLaunderEventor::GetCellKey(Cell cell) {
    // With a spawn radius of 2, an area is (2 * 2 + 1) * 10 = 50 cells wide. The key depends on
    // the radius, so the radius has to be set before the first checkpoint registers.
    return cell / ((2 * Checkpoints().checkPointSpawnRadius + 1) * MACRO_AREA_MULTIPLIER);
}

void CashLaunderEventor::RegisterLaunderEventor(const CashLaunderEventor& eventor) {
    const Cell cell = eventor.GetCell();
    Checkpoints().occupiedAreas[GetCellKey(cell)].insert(cell);
}

bool CashLaunderEventor::CellOccupied(Cell cell) {
    const CheckpointCatalogue& catalogue = Checkpoints();
    const RangeCellComparer near{catalogue.checkPointSpawnRadius};
    const auto area = catalogue.occupiedAreas.find(GetCellKey(cell));
    // Skips the cell itself, so a checkpoint that is already registered doesn't stand in its own
    // way.
    return area != catalogue.occupiedAreas.end() &&
           std::ranges::any_of(area->second, [&](Cell other) { return other != cell && near.Equals(other, cell); });
}

Cell CashLaunderEventor::GetCell() const {
    return Map::Position2Cell(GetTransform().Position());
}

void CashLaunderEventor::OnStart() {
    const bool isWanted = dynamic_cast<Chasing*>(GameMode::Current()) && IsEventorCouldBePlaced(*this) &&
                          !Checkpoints().launderedCells.contains(GetCell());
    // Leaves before registering, so an unwanted checkpoint blocks no place for others. Among close
    // ones, the first to start wins.
    if (!isWanted) return Owner().SetActive(false);
    RegisterLaunderEventor(*this);
    Own(OnEvent.Add([this](Handle<Collider> other) { Triggered(other); }));
}

void CashLaunderEventor::Triggered(const Collider* collider) {
    // The object lingers after laundering and can be touched again, hence the flag.
    if (laundered || !collider || !CarExtensions::IsPlayer(*collider) || !GameMode::IsPlaying()) return;
    laundered = true;
    Checkpoints().launderedCells.insert(GetCell());  // first: the last cash ends the ride, which empties the catalogue
    OnCashLaundered().Raise(launderingPart);
    Log::Console(Format("LAUNDERED {0}", launderingPart));
    DestroyAfter(&Owner(), CheckpointLingers);
}

}  // namespace Vrumble
