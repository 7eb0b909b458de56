/*
 * Checks the districts as they are shipped, not made-up examples, so a failure usually points at a
 * prefab. Sectors are loaded as templates, and their ground is measured with rays along the
 * borders, where any two may meet. A last test drives a car over laid out tiles, since even
 * heights alone don't show a smooth ride.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <map>

#include "GameTest.h"
#include "core/physics/LayerTable.h"
#include "engine/assets/Assets.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/DrivenCar.h"
#include "world/locations/GeneratableLocation.h"
#include "world/locations/LocationsSettings.h"
#include "world/map/Sector.h"

namespace Vrumble {
namespace {

/// The districts that the game comes with, as its designers built them.
class CityTest : public GameTest {
protected:
    static constexpr float Half = 7.5f;  ///< of a sector's side
    static constexpr float Kerb = 0.15f;
    // Lies far below the reach of the rays, so it can't be mistaken for a measured height.
    static constexpr float NoGround = -100;

    /// Calls it with each sector of every generated location, and the location's name.
    template <class Action>
    static void ForEachSector(Action action) {
        for (const Handle<Location>& location : LocationsSettings::Current().Locations()) {
            const auto* generated = dynamic_cast<const GeneratableLocation*>(location.Get());
            // Locations that aren't generated have no sectors to check.
            if (!generated) continue;
            const auto sectors = generated->GetForGamemode(nullptr).LoadSectorTemplates();
            EXPECT_FALSE(sectors.empty()) << generated->Path() << " has no sectors";
            // Each template must have a Sector on its top object, as it is used without a check.
            for (SceneObject* object : sectors) action(generated->Name(), *object, *object->Get<Sector>());
        }
    }

    /// The ground's heights along one side of a sector, half a metre apart, from left to right as seen from its middle.
    static std::vector<float> ProfileOf(Vector3 middle, int side) {
        constexpr LayerMask Ground = 1u << 20 | 1u << 21;
        // Two centimetres inside the edge, so a ray meets this sector's ground and not the bare
        // rim.
        constexpr float Inside = 0.02f;
        const Quaternion turn = Quaternion::Euler(0, 90.f * static_cast<float>(side), 0);
        std::vector<float> heights;
        // Gives 30 samples from -7.25 to 7.25. Steps of 0.5 are exact in floating point, so the
        // last one isn't lost.
        for (float x = -7.25f; x < Half; x += 0.5f) {
            const auto hit = Physics::CastRay(middle + turn * Vector3(x, 5, Half - Inside), -Vector3::Up(), 20, Ground);
            // Rounding to centimetres lets the profiles be compared exactly.
            heights.push_back(hit ? std::round(hit->point.y * 100) / 100 : NoGround);
        }
        return heights;
    }
};

TEST_F(CityTest, EveryShapeComesInThreeKinds) {
    std::map<std::string, std::map<SectorType, int>> counts;
    ForEachSector([&](const std::string& location, const SceneObject&, const Sector& sector) {
        ++counts[location][sector.Type()];
    });
    for (const auto& [location, shapes] : counts) {
        // A shape without any sector has no entry in the map, so the number of entries shows
        // whether one is missing.
        EXPECT_EQ(shapes.size(), 11u) << location << " lacks a shape";
        for (const auto& [shape, count] : shapes) EXPECT_GE(count, 3) << location << ": " << static_cast<int>(shape);
    }
}

TEST_F(CityTest, SectorsMeetWithoutStepsOrGaps) {
    Scenes::Create("City");
    std::map<std::string, std::vector<float>> roads;
    Vector3 middle;
    ForEachSector([&](const std::string& location, const SceneObject& source, const Sector& sector) {
        SCOPED_TRACE(location + ": " + source.Name());
        // Keeps the copies 100 m apart, so the rays and bounds of one aren't disturbed by another.
        // Only x moves, which is why z is compared with 0 below.
        middle.x += 100;
        const SceneObject* copy = Instantiate(source, middle);
        for (int side = 0; side < 4; ++side) {
            const std::vector<float> profile = ProfileOf(middle, side);
            if (std::ranges::count(profile, NoGround) > 0) {
                ADD_FAILURE() << "there is no ground at side " << side << ": begin with one of Sectors/Bases";
                continue;
            }
            if (sector.Borders().GetBorder(side) != Border::Road) {
                EXPECT_THAT(profile, ::testing::Each(Kerb)) << "side " << side;
                continue;
            }
            // The first road of a location becomes the measure for its others, since emplace keeps
            // an existing entry.
            const auto& usual = roads.emplace(location, profile).first->second;
            EXPECT_EQ(profile, usual) << "the road doesn't go on at side " << side;
            // The middle sample lies at x = 0.25, where the road must be at height 0, below the
            // kerb.
            EXPECT_EQ(profile[profile.size() / 2], 0) << "there is no road at side " << side;
        }
        for (const Collider* collider : copy->GetAllInChildren<Collider>()) {
            const Bounds bounds = collider->GetBounds();
            const Vector3 reach = bounds.size / 2;
            // Things may stand out by 0.6 m: a centre 5 m off with a size of 6 m reaches 8, which
            // is within 8.1.
            EXPECT_LE(std::abs(bounds.center.x - middle.x) + reach.x, Half + 0.6f) << collider->Name();
            EXPECT_LE(std::abs(bounds.center.z) + reach.z, Half + 0.6f) << collider->Name();
        }
    });
}

TEST_F(CityTest, CarsGoOverSeamsAndKerbsWithoutAHop) {
    Physics::SetLayers(LayerTable());
    const auto lay = [](const char* name, float x, float z) {
        const auto* source = Assets::Load<SceneObject>(std::string("Prefabs/Sectors/Bases/") + name);
        Instantiate(*source, Vector3(x, 0, z));
    };
    // Nine rows reach z = 127.5, beyond the finish at 85. At 20 degrees the car drifts about 31 m
    // sideways until then, so it needs both columns of blocks.
    for (const float z : {0.f, 15.f, 30.f, 45.f, 60.f, 75.f, 90.f, 105.f, 120.f}) {
        lay("City Road", 0, z);
        lay("Block NBNB", 15, z);
        lay("Block NBNB", 30, z);
    }
    const struct {
        const char* name;
        float heading, rise, sink;
    } cases[] = {{"along the street", 0, 0.02f, 0.02f}, {"over the kerb", 20, 0.35f, 0.05f}};
    for (const auto& [name, heading, rise, sink] : cases) {
        const DrivenCar car(Vector3(-2, 0, 0));
        car.model.GetTransform().SetRotation(Quaternion::Euler(0, heading, 0));
        car.Drive({1, 0});
        // Lets the car settle on its wheels before its height is taken as the start.
        StepSeconds(0.5);
        const float start = car.model.GetTransform().Position().y;
        float highest = start, lowest = start, upright = 1;
        while (car.model.GetTransform().Position().z < 85) {
            Step();
            const Transform& place = car.model.GetTransform();
            highest = std::max(highest, place.Position().y);
            lowest = std::min(lowest, place.Position().y);
            upright = std::min(upright, place.Up().y);
        }
        EXPECT_LT(highest, start + rise) << name;
        EXPECT_GT(lowest, start - sink) << name;
        // An up vector with y = 0.98 leans by about 11 degrees.
        EXPECT_GT(upright, 0.98f) << name;
        // Removes the car, or the next one would start inside the same scene with it.
        DestroyNow(&car.model.Owner());
    }
}

}  // namespace
}  // namespace Vrumble
