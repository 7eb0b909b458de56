/*
 * Writes locations as JSON and checks how the player's choice, the missions and the game mode
 * decide which location counts, which data it has and which processor it gives. Cases built on
 * LocationsTest write their assets first and then ask Location or LocationsSettings, because
 * loading starts with the first question. The last case uses the game's own locations instead and
 * builds a ride in them one after the other, closing the scenes in between.
 */
#include <gmock/gmock.h>

#include "app/profile/Profile.h"
#include "core/storage/SaveLoader.h"
#include "ride/GameMode.h"
#include "scoring/sheets/RideStats.h"
#include "scoring/sheets/Score.h"
#include "world/locations/GeneratableLocation.h"
#include "world/locations/LocationsSettings.h"
#include "world/map/DistrictTest.h"
#include "world/map/MapGenerator.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {
namespace {

using testing::ElementsAre;

class LocationsTest : public DistrictTest {
protected:
    /// The first is open from the start, the next one from the second mission on, and so forth.
    void WriteLocations(const std::vector<std::string>& names) {
        std::string list;
        for (std::size_t i = 0; i < names.size(); ++i) {
            // The index becomes the required mission number: {"Docks", "Hills"} gives Docks 0 and
            // Hills 1.
            Write("Locations/" + names[i],
                  R"({"type": "GeneratableLocation", "requiredMissionNumber": )" + std::to_string(i) + "}");
            // The comma goes before an entry and is left out for the first, so the list is valid
            // JSON for no names, one or several.
            list += (i > 0 ? ", \"@Locations/" : "\"@Locations/") + names[i] + '"';
        }
        Write("Settings/LocationsSettings", R"({"type": "LocationsSettings", "locations": [)" + list + "]}");
    }
    // A missing location becomes "none", so a failed search shows up as a readable difference
    // instead of a null access.
    static std::string NameOf(const Location* location) { return location ? location->Name() : "none"; }
};

TEST_F(LocationsTest, AreFoundByTheNameThatThePlayerChose) {
    WriteLocations({"Docks", "Hills"});
    // Hills is the second location on purpose: the first is what an unknown name falls back to, so
    // finding Docks here would mean that the profile was ignored.
    SaveLoader::SaveText("Profile.json", R"({"apiVersion": 6, "location": "Hills"})");
    EXPECT_EQ(NameOf(Location::Current()), "Hills");

    const LocationsSettings& settings = LocationsSettings::Current();
    // GetLocation ignores spaces around the name and falls back to the first location, while
    // GetLocationFast wants the exact name and gives null otherwise. Neither accepts "hills" for
    // "Hills".
    const struct {
        const char *name, *found, *foundExactly;
    } cases[] = {
        {"Hills", "Hills", "Hills"}, {" Hills ", "Hills", "none"}, {"hills", "Docks", "none"}, {"", "Docks", "none"}};
    for (const auto& [name, found, foundExactly] : cases) {
        EXPECT_EQ(NameOf(settings.GetLocation(name)), found) << name;
        EXPECT_EQ(NameOf(settings.GetLocationFast(name)), foundExactly) << name;
    }
    // The names come in the order of the settings, after an entry "\r" that belongs to no
    // location; an index into this list is therefore one higher than the location's own.
    EXPECT_THAT(settings.GetNames_WithEmpty(), ElementsAre("\r", "Docks", "Hills"));
}

TEST_F(LocationsTest, WithoutAnyNothingIsCurrent) {
    // No settings are written here, so both questions have to cope with their absence.
    EXPECT_EQ(Location::Current(), nullptr);
    EXPECT_FALSE(LocationsSettings::Current().HasUnplayedLocation());
}

TEST_F(LocationsTest, OpenWithTheMissionsAndAreNewUntilTheFirstCrash) {
    WriteLocations({"Docks", "Hills"});
    const LocationsSettings& settings = LocationsSettings::Current();
    // With no mission finished, the required number 0 is met and 1 is not. A name that no location
    // has counts as closed.
    EXPECT_TRUE(settings.IsOpenedLocation("Docks"));
    EXPECT_FALSE(settings.IsOpenedLocation("Hills"));
    EXPECT_FALSE(settings.IsOpenedLocation("Moon"));

    EXPECT_TRUE(settings.HasUnplayedLocation());
    // One crash in Docks, whatever the mode, is enough for it to count as played.
    ScoreSystem::Score::GetRideStats().OnCrash("Chasing", "Docks");
    EXPECT_FALSE(settings.HasUnplayedLocation()) << "Hills isn't open yet";
}

TEST_F(LocationsTest, GameModesCanHaveTheirOwnDistrict) {
    Write("Prefabs/Hall", R"({"components": [{"type": "PrecreatedSectorCluster"}]})");
    Write("Hall", R"({"type": "PreCreatedLocation", "sectorCluster": "@Prefabs/Hall"})");
    Write("Third", R"({"type": "GeneratableLocation"})");
    // Both lists name a mode twice to fix which entry wins: the last one for data, the first one
    // for variants.
    Write("Docks", R"({"type": "GeneratableLocation", "data": {"folderName": "usual"},
        "modeSpecific": [{"modeName": "Chasing", "data": {"folderName": "first"}},
                         {"modeName": "Chasing", "data": {"folderName": "last"}}],
        "modeSpecificVariants": [{"modeName": "Survival", "location": "@Hall"},
                                 {"modeName": "Survival", "location": "@Third"}]})");
    // Both modes have the type Survival, so an entry for "Chasing" can match by the asset's name
    // alone.
    Write("Chasing", R"({"type": "Survival"})");
    Write("Survival", R"({"type": "Survival"})");
    Write("Settings/GamemodeSettings", R"({"type": "GamemodeSettings", "modes": ["@Chasing", "@Survival"]})");
    const auto& docks = *Assets::Load<GeneratableLocation>("Docks");
    EXPECT_EQ(docks.GetForGamemode(nullptr).FolderName(), "usual");
    EXPECT_EQ(docks.GetForGamemode(nullptr).SectorSize(), 15) << "data without a size get the usual one";

    const auto choose = [](const char* mode) { Profile::SetCurrentGamemode(*Assets::Load<GameMode>(mode)); };
    choose("Chasing");
    EXPECT_EQ(docks.Data().FolderName(), "last");
    // Chasing has no variant, so Docks makes its own processor. Without Init it has built nothing
    // and has no sector to name.
    EXPECT_EQ(docks.GetProcessor()->TryGetSectorName({}), "");
    choose("Survival");
    // Survival has variants but no data of its own: the data stay the usual ones although the
    // processor comes from another location.
    EXPECT_EQ(docks.Data().FolderName(), "usual");
    EXPECT_EQ(docks.GetProcessor()->TryGetSectorName({}), "Hall") << "the first variant";
}

/// Meets the game's own data.
class GameLocationsTest : public GameTest {};

TEST_F(GameLocationsTest, EachHasADistrictAndOnlyTheGeneratedOnesARoadMap) {
    // Downtown and Arena come twice, so they are also built after a different location, where
    // anything left over from the ride before would show.
    for (const char* name : {"Downtown", "Suburb", "Arena", "Downtown", "Arena"}) {
        const Location* location = LocationsSettings::Current().GetLocationFast(name);
        ASSERT_TRUE(location) << name;
        // The location has to be chosen before the generator starts in Step, as that is when the
        // district is built.
        Profile::SetCurrentLocation(*location);
        Scenes::Create("ride");
        SceneObject::Create("Generator")->Add<MapGenerator>();
        Step();
        EXPECT_NE(MapGenerator::TryGetSectorName(MapGenerator::SpawnPosition()), "") << name;
        // The road map must be there for a generated location and gone again for the others, also
        // right after a generated one.
        EXPECT_EQ(Roadmap::Current() != nullptr, location->GetType().Is(TypeOf<GeneratableLocation>())) << name;
        if (const Roadmap* roads = Roadmap::Current()) {
            EXPECT_TRUE(roads->IsRoad(Map::Position2Cell(MapGenerator::SpawnPosition()))) << name;
        }
        // Ends this ride, so the next round starts with a new scene and a new generator.
        Scenes::CloseAll();
    }
}

}  // namespace
}  // namespace Vrumble
