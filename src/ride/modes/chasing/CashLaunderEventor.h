#pragma once

#include <cstdint>

#include "engine/events/Event.h"
#include "world/interaction/eventors/TriggerEventor.h"
#include "world/map/Cell.h"

namespace Vrumble {

/// A checkpoint of the chasing mode: it launders a share of the player's cash, once. It takes itself away at its start
/// in other modes, too near another checkpoint, and in a cell that has laundered in this ride.
class CashLaunderEventor final : public TriggerEventor {
    DECLARE_TYPE(CashLaunderEventor)

public:
    /// The side of one area of the catalogue, in diameters of the spawn radius.
    static constexpr int MACRO_AREA_MULTIPLIER = 10;

    /// Takes cells as equal that are within `range` of each other.
    struct RangeCellComparer {
        int range;

        bool Equals(Cell a, Cell b) const { return a.InRange(range, b); }
        int GetHashCode(Cell cell) const { return (cell / range).GetHashCode(); }
    };

    /// Tells the share that a checkpoint has laundered.
    static Event<float>& OnCashLaundered();

    /// How many cells around a checkpoint have no other.
    static void InitSpawnRadius(std::uint8_t value);
    /// Forgets where checkpoints stand and which have laundered.
    static void ResetCatalogue();
    /// The area of the catalogue that holds the cell.
    static Cell GetCellKey(Cell cell);
    static void RegisterLaunderEventor(const CashLaunderEventor& eventor);
    /// Whether a checkpoint in another cell of the same area is too near.
    static bool CellOccupied(Cell cell);
    static bool IsEventorCouldBePlaced(const CashLaunderEventor& eventor) { return !CellOccupied(eventor.GetCell()); }

    bool Laundered() const { return laundered; }
    void Triggered(const Collider* collider);

protected:
    void OnStart() override;
    bool IsConditionsRequired() const override { return laundered; }

private:
    Cell GetCell() const;

    float launderingPart = 0.1f;  ///< of the start cash

    bool laundered = false;
};

}  // namespace Vrumble
