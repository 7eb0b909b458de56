#pragma once

#include <queue>
#include <unordered_set>
#include <vector>

#include "engine/math/Quaternion.h"
#include "engine/scene/SceneObject.h"
#include "world/map/Cell.h"

namespace Engine {
class Material;
}  // namespace Engine

namespace Vrumble::Legacy {

/// Builds the endless ground of the first game from square sectors, in the stored zone and in a season. The world only
/// grows, by one sector a frame at most.
class Generator final : public Component {
    DECLARE_TYPE(Generator)

public:
    enum class Seasons { None, Default, Winter, Fall };

    struct WeightedSector {
        REFLECT_RECORD(WeightedSector, FIELDS(sectorTemplate, weight))

        Handle<SceneObject> sectorTemplate;
        float weight = 1;  ///< its chance beside the others
    };
    struct Zone {
        REFLECT_RECORD(Zone, FIELDS(rotate, sectors))

        bool rotate = true;  ///< each sector gets some quarter turns
        std::vector<WeightedSector> sectors;
    };

    static Generator* Instance();
    /// In the main zone every other scene has winter or fall.
    static Seasons Season();

    /// Goes on to the next zone, with the scene anew.
    void ChangeZone();
    /// Orders the missing sectors two steps around a player who moves.
    void CheckPlayerZone();

    /// Chooses a sector by the weights. Null for a zone without sectors.
    static const SceneObject* GetSectorTemplate(const Zone& zone);
    static Quaternion GetRotation(bool rotate);
    /// Scatters one or two things of the season there.
    void InstantiateProps(Vector3 position);
    SceneObject* InstantiateToThis(const SceneObject& source, Vector3 position, Quaternion rotation);

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

private:
    /// Returns the index of the zone's start sector.
    std::size_t ChooseZoneAndSeason();
    void ApplySeason();
    SceneObject* Build(Cell cell, const SceneObject* source, bool rotate);
    SceneObject* Build(Cell cell) { return Build(cell, GetSectorTemplate(*selectedZone), selectedZone->rotate); }

    float sectorSize = 60;  ///< m; the player mustn't cross more in a second
    Zone startZone;         ///< the start sectors of the main zone, the desert and the graveyard
    int maxZones = 2;       ///< rings around the start that stand at once
    Zone tutorialZone;
    Zone mainZone;
    Zone desertZone;
    Zone graveyardZone;
    std::vector<Handle<Material>> materials;  ///< that the season tints
    Handle<SceneObject> snow;
    Handle<SceneObject> rain;
    std::vector<Handle<SceneObject>> winterTemplates;
    std::vector<Handle<SceneObject>> fallTemplates;

    const Zone* selectedZone = &mainZone;
    std::unordered_set<Cell> grid;  ///< built or ordered
    std::queue<Cell> instancingQueue;
};

}  // namespace Vrumble::Legacy
