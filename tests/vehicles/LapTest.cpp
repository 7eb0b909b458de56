#include <array>
#include <cmath>

#include "DrivenCar.h"
#include "core/physics/LayerTable.h"
#include "engine/physics/PhysicsTest.h"
#include "vehicles/catalogue/CarStore.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"

using namespace Vrumble;

namespace {

constexpr float Degrees = 57.2958f;

/// What a player feels of a car.
struct Feel {
    float start;     ///< seconds from standing to 15 m/s
    float top;       ///< m/s
    float corner;    ///< m that a turn by a right angle needs ahead
    float drift;     ///< degrees, the most in that turn
    float catching;  ///< seconds until the car goes straight again

    std::array<float, 4> Values() const { return {start, top, corner, drift}; }
};

/// Cars on a wide flat road, and round the block.
class LapTest : public PhysicsTest {
protected:
    LapTest() {
        Physics::SetLayers(LayerTable());
        MakeGround(4000)->Owner().SetTag("Ground");
    }

    template <class Condition>
    float SecondsUntil(Condition condition) {
        int frames = 0;
        for (; !condition() && frames < 600; ++frames) Step();
        return float(frames) / 60;
    }

    static bool HasTurned(const DrivenCar& car) {
        const Vector3 velocity = car.model.GetBody()->Velocity();
        return velocity.x > 4 * velocity.z;
    }

    /// How long a new car needs for a turn by a right angle, that long after standing.
    float SecondsToTurn(const PlayableArcadeCarAsset& asset, int level, double after) {
        const DrivenCar car(asset.CreateVehicle({.level = level}));
        car.Drive({1, 0});
        StepSeconds(after);
        car.Drive({1, 1});
        const float seconds = SecondsUntil([&] { return HasTurned(car); });
        DestroyNow(&car.model.Owner());
        return seconds;
    }

    Feel Try(const DrivenCar& car) {
        Feel feel{};
        car.Drive({1, 0});
        feel.start = SecondsUntil([&] { return car.model.GetSpeed() > 15; });
        StepSeconds(3 - feel.start);
        const Transform& place = car.model.GetTransform();
        const float from = place.Position().z;
        car.Drive({1, 1});
        SecondsUntil([&] {
            feel.drift = std::max(feel.drift, -car.DriftAngle());
            return HasTurned(car);
        });
        feel.corner = place.Position().z - from;
        car.Drive({1, 0});
        feel.catching = SecondsUntil([&] { return std::abs(car.DriftAngle()) < 3; });
        StepSeconds(10);
        feel.top = car.model.GetSpeed();
        return feel;
    }
};

}  // namespace

/// Every car takes a crossing at speed, slides and is caught at once. In one thing at least it differs from each other
/// car by a fifth: a player feels that with closed eyes.
TEST_F(LapTest, CarsFeelRightAndUnlike) {
    std::vector<std::pair<std::string, Feel>> cars;
    for (const PlayableArcadeCarAsset* asset : CarStore::Current().GetAssets()) {
        const DrivenCar car(asset->CreateVehicle({.level = 1}));
        const Feel feel = Try(car);
        SCOPED_TRACE(asset->ModelName());
        EXPECT_LT(feel.start, 2.5);
        EXPECT_LT(feel.top, 31);
        EXPECT_LT(feel.corner, 15.5);
        EXPECT_GT(feel.drift, 7);
        EXPECT_LT(feel.drift, 40);
        EXPECT_LT(feel.catching, 0.8);
        EXPECT_GT(car.model.GetTransform().Up().y, 0.99);
        for (const auto& [otherName, other] : cars) {
            float greatest = 1;
            for (std::size_t i = 0; i < feel.Values().size(); ++i) {
                const float ratio = feel.Values()[i] / other.Values()[i];
                greatest = std::max({greatest, ratio, 1 / ratio});
            }
            EXPECT_GT(greatest, 1.2) << "feels as " << otherName << " in start, top speed, corner and drift";
        }
        cars.emplace_back(asset->ModelName(), feel);
        DestroyNow(&car.model.Owner());
    }
}

/// More power mustn't let the wheels spin, nor more grip throw the tail out.
TEST_F(LapTest, NoUpgradeSlowsATurn) {
    constexpr float Noticeable = 0.04f;  // seconds
    for (const PlayableArcadeCarAsset* asset : CarStore::Current().GetAssets()) {
        std::array<float, 3> best{10, 10, 10};
        for (int level = 1; level <= asset->Metadata().Progression().MaxLevel(); ++level) {
            SCOPED_TRACE(asset->ModelName() + " at level " + std::to_string(level));
            const std::array seconds{SecondsToTurn(*asset, level, 0.25), SecondsToTurn(*asset, level, 0.75),
                                     SecondsToTurn(*asset, level, 6)};
            EXPECT_LT(seconds[1], 1.4f * seconds[2]) << "its wheels spin after a standstill";
            for (std::size_t i = 0; i < best.size(); ++i) {
                EXPECT_LT(seconds[i], best[i] + Noticeable);
                best[i] = std::min(best[i], seconds[i]);
            }
        }
    }
}

/// A lap round two blocks of houses, on roads of 11 m, by a driver who knows left, right and nothing between.
TEST_F(LapTest, FirstCarGoesRoundTheBlock) {
    const std::array<Vector3, 6> corners{
        {{0, 0, 45}, {30, 0, 45}, {30, 0, 15}, {60, 0, 15}, {60, 0, -30}, {0, 0, -30}}};
    const DrivenCar car(CarStore::Current().GetAssetAt(0).CreateVehicle({.level = 1}));
    const Transform& place = car.model.GetTransform();

    float furthestOff = 0, sliding = 0;
    int frames = 0;
    for (std::size_t next = 0; next < 2 * corners.size() && frames < 3600; ++frames) {
        const Vector3 corner = corners[next % corners.size()], after = corners[(next + 1) % corners.size()];
        const Vector3 before = corners[(next + corners.size() - 1) % corners.size()];
        const Vector3 way = corner - place.Position(), road = (corner - before).Normalized();
        const float left = Dot(way, road);
        // He looks half a second ahead, round the corner too.
        const float lookAhead = 4 + car.model.GetSpeed() * 0.45f;
        const Vector3 target = left > lookAhead ? corner - road * (left - lookAhead)
                                                : corner + (after - corner).Normalized() * (lookAhead - left);
        const Vector3 wanted = place.DirectionToLocal(target - place.Position());
        const float angle = std::atan2(wanted.x, wanted.z) * Degrees;
        car.Drive({1, std::abs(angle) < 8 ? 0.f : std::copysign(1.f, angle)});
        Step();
        furthestOff = std::max(furthestOff, left > 0 ? (way - road * left).Length() : 0);
        sliding += std::abs(car.DriftAngle()) > 10 ? 1 / 60.f : 0;
        if (left < 2) ++next;
    }
    EXPECT_NEAR(float(frames) / 60, 26.3f, 1.5) << "seconds for two laps";
    EXPECT_LT(furthestOff, 4.5) << "m from the middle of the road";
    EXPECT_NEAR(sliding, 5, 1.5) << "seconds with smoking tyres";
}
