/*
 * Builds a prebuilt area and checks where the player starts, how the area is turned and scaled,
 * and which places it offers for cars. WriteYard writes the prefab and its location, Build makes
 * the location's processor and initializes it below a new object, and Area finds the built area as
 * the first child of that object. They have to be called in this order. The processor is then
 * asked directly, without a MapGenerator.
 */
#include <gmock/gmock.h>

#include "world/locations/Location.h"
#include "world/locations/prebuilt/PrecreatedSectorCluster.h"
#include "world/map/DistrictTest.h"

namespace Vrumble {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

class PrebuiltAreaTest : public DistrictTest {
protected:
    /// A yard with an object at each of the places.
    void WriteYard(const std::vector<Vector3>& places, const std::string& generateSettings) {
        std::string points, children;
        for (const Vector3 place : places) {
            // The name holds just the whole part of x, and the spawn points refer to their objects
            // by it. Places therefore need different x values: (10, 0, 20) becomes "Start 10".
            const std::string name = "Start " + std::to_string(int(place.x)), comma = points.empty() ? "" : ", ";
            points += comma + "\"#" + name + '"';
            // The object's own turn of 30 degrees makes its rotation differ from the area's, so
            // the two can't be mixed up unnoticed.
            children += comma + R"({"name": ")" + name + R"(", "position": [)" + std::to_string(place.x) + ", 0, " +
                        std::to_string(place.z) + R"(], "rotation": [0, 30, 0]})";
        }
        Write("Prefabs/Yard", R"({"components": [{"type": "PrecreatedSectorCluster", "enemySpawnPolicy": "Disabled",
            "spawnPointObjects": [)" +
                                  points + "]}], \"children\": [" + children + "]}");
        Write("Yard", R"({"type": "PreCreatedLocation", "sectorCluster": "@Prefabs/Yard",
            "generateSettings": )" +
                          generateSettings + "}");
    }
    // The caller owns the processor. The container is replaced with each call, so Area() means the
    // area that was built last.
    std::unique_ptr<IMapGeneratingProcessor> Build() {
        container = &SceneObject::Create("District")->GetTransform();
        auto processor = Assets::Load<Location>("Yard")->GetProcessor();
        processor->Init(*container);
        return processor;
    }
    SceneObject& Area() const { return container->Children().front()->Owner(); }

    Handle<Transform> container;
};

TEST_F(PrebuiltAreaTest, ThePlayerStartsAtAPointOfTheTurnedArea) {
    WriteYard({{10, 0, 20}}, "{}");
    std::vector<float> turns;
    // The turn is random. If the four are equally likely, 40 rides miss one of them about once in
    // 25,000 runs.
    for (int ride = 0; ride < 40; ++ride) {
        const auto processor = Build();
        // Read from the built area, so the expected place already includes the area's turn.
        const Transform& start = *Area().GetTransform().Children().front();
        EXPECT_EQ(processor->SpawnPosition(), start.Position());
        EXPECT_EQ(processor->SpawnRotation(), start.Rotation());
        // Rounded because the turns are compared for equality, and an angle computed from a
        // rotation may be slightly off 90.
        const float turn = std::round(Area().GetTransform().Rotation().EulerAngles().y);
        if (std::ranges::find(turns, turn) == turns.end()) turns.push_back(turn);
        EXPECT_EQ(processor->GetEnemySpawnPolicy(), EnemySpawnPolicy::Disabled);
        // The whole area is one sector, and even a position far outside gets its name.
        EXPECT_EQ(processor->TryGetSectorName({500, 0, 3}), "Yard");
    }
    EXPECT_THAT(turns, UnorderedElementsAre(0, 90, 180, 270));
}

TEST_F(PrebuiltAreaTest, CarsArePlacedInThePlayersQuarter) {
    const Vector3 southWest(-40, 0, -10), north(10, 0, 30), northEast(60, 0, 30);
    // Without a turn the written positions are also the final ones and can be compared as they
    // are.
    WriteYard({southWest, north, northEast}, R"({"allowRotation": false})");
    const auto processor = Build();
    const IPositionBunchProvider& places = *processor->GetPositionBunchProvider();
    // The points depend on the last reported position, so the move has to come before the
    // question.
    const auto placesFor = [&](Vector3 player) {
        processor->OnPlayerMove(player);
        return places.GetPoints();
    };
    // With 50 m around it the area reaches from (-90, -60) to (110, 80); its middle is at (10, 10).
    EXPECT_THAT(placesFor({100, 0, 75}), ElementsAre(north, northEast));
    // (9, 9) is just below the middle on both axes, which makes it the south-west quarter.
    EXPECT_THAT(placesFor({9, 0, 9}), ElementsAre(southWest));
    EXPECT_THAT(placesFor({-1000, 0, -1000}), ElementsAre(southWest)) << "the nearest quarter";
    // This is the north-west quarter. The northern place has x = 10, exactly on the middle, and
    // counts as east, so nothing is left here.
    EXPECT_THAT(placesFor({0, 0, 50}), IsEmpty());
    EXPECT_THAT((std::vector{southWest, north, northEast}), Contains(processor->SpawnPosition()));
}

TEST_F(PrebuiltAreaTest, AnAreaCanBeScaledAndLackSpawnPoints) {
    // Without spawn points the start falls back to the origin. The prefab has no scale of its own,
    // so multiplying gives the target scale itself.
    WriteYard({}, R"({"allowRotation": false, "scale": "Multiply", "targetSectorScale": [2, 1, 3]})");
    const auto processor = Build();
    EXPECT_EQ(processor->SpawnPosition(), Vector3());
    EXPECT_EQ(Area().GetTransform().LocalScale(), Vector3(2, 1, 3));
}

}  // namespace
}  // namespace Vrumble
