#include <gmock/gmock.h>

#include <map>

#include "GameTest.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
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

    /// Calls it with each sector of every generated location, and the location's name.
    template <class Action>
    static void ForEachSector(Action action) {
        for (const Handle<Location>& location : LocationsSettings::Current().Locations()) {
            const auto* generated = dynamic_cast<const GeneratableLocation*>(location.Get());
            if (!generated) continue;
            for (SceneObject* object : generated->GetForGamemode(nullptr).LoadSectorTemplates())
                action(generated->Name(), *object, *object->Get<Sector>());
        }
    }

    /// The ground's heights along one side of a sector, half a metre apart, from left to right as seen from its middle.
    static std::vector<float> ProfileOf(Vector3 middle, int side) {
        constexpr LayerMask ground = 1u << 20 | 1u << 21;
        constexpr float inside = 0.02f;
        const Quaternion turn = Quaternion::Euler(0, 90.f * static_cast<float>(side), 0);
        std::vector<float> heights;
        for (float x = -7.25f; x < Half; x += 0.5f) {
            const auto hit =
                Physics::CastRay(middle + turn * Vector3(x, 5, Half - inside), -Vector3::Up(), 20, ground);
            heights.push_back(hit ? std::round(hit->point.y * 100) / 100 : -100);
        }
        return heights;
    }
};

TEST_F(CityTest, EveryShapeComesInThreeKinds) {
    std::map<std::string, std::map<SectorType, int>> counts;
    ForEachSector([&](const std::string& location, const SceneObject&, const Sector& sector) {
        ++counts[location][sector.Type()];
    });
    ASSERT_EQ(counts.size(), 2u);
    for (const auto& [location, shapes] : counts) {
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
        middle.x += 100;
        const SceneObject* copy = Instantiate(source, middle);
        for (int side = 0; side < 4; ++side) {
            const std::vector<float> profile = ProfileOf(middle, side);
            if (sector.Borders().GetBorder(side) != Border::Road) {
                EXPECT_THAT(profile, ::testing::Each(Kerb)) << "side " << side;
                continue;
            }
            const auto& usual = roads.emplace(location, profile).first->second;
            EXPECT_EQ(profile, usual) << "the road doesn't go on at side " << side;
            EXPECT_EQ(profile[profile.size() / 2], 0) << "there is no road at side " << side;
        }
        for (const Collider* collider : copy->GetAllInChildren<Collider>()) {
            const Bounds bounds = collider->GetBounds();
            const Vector3 reach = bounds.size / 2;
            EXPECT_LE(std::abs(bounds.center.x - middle.x) + reach.x, Half + 0.6f) << collider->Name();
            EXPECT_LE(std::abs(bounds.center.z) + reach.z, Half + 0.6f) << collider->Name();
        }
    });
}

}  // namespace
}  // namespace Vrumble
