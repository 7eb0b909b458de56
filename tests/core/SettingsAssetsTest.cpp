/*
 * Checks how shared settings objects are created, read from files, replaced by one another and
 * handed out again. The fixture makes a temporary folder the asset root; a test writes its files
 * there first and then asks the settings classes or ResourceLoader for them, because a settings
 * object already handed out is reused. The static members of SeasonSettings decide what happens
 * inside its OnLoad, so they have to be set before the load they should affect.
 */
#include <gmock/gmock.h>

#include "TemporaryFolder.h"
#include "core/settings/ResourceLoader.h"
#include "core/settings/ScriptableSettings.h"
#include "core/tables/CurveHolder.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"

using namespace Vrumble;
using testing::ElementsAre;
namespace {

class TankSettings : public ScriptableSettings<TankSettings> {
    REFLECT_CLASS(TankSettings, BASES(ScriptableSettings<TankSettings>) FIELDS(capacity))
    int capacity = 5;
};

/// Decides on loading who takes its place.
class SeasonSettings : public ScriptableSettings<SeasonSettings> {
    REFLECT_CLASS(SeasonSettings, BASES(ScriptableSettings<SeasonSettings>) FIELDS(season))

    void OnLoad() override {
        EXPECT_EQ(&Current(), this) << "while it loads it is the shared one";
        // The counter drops on each load, so 1 makes the first load throw and lets the second one
        // through.
        if (failures-- > 0) throw InvalidOperationError("not yet");
        // The override is made while the object is still loading, so Current() has to take it into
        // account before it returns.
        if (alternative) OverrideCurrent(alternative);
    }

    std::string season = "summer";
    inline static int failures = 0;
    inline static SeasonSettings* alternative = nullptr;
};

class SettingsAssets : public testing::Test {
protected:
    void SetUp() override {
        Assets::SetRoot(resources.path);
        owned.Add(
            Console::Written().Subscribe([this](const Console::Message& message) { lines.push_back(message.text); }));
    }
    void Write(const std::string& name, const std::string& text) { Files::Write(resources / name, text); }

    TemporaryFolder resources;
    std::vector<std::string> lines;
    // Declared after `lines`, so it is destroyed before the list that the subscribed handler
    // appends to.
    DisposableSet owned;
};

TEST_F(SettingsAssets, AreSharedByTypeAndNeverMissing) {
    TankSettings& settings = TankSettings::Current();
    EXPECT_EQ(settings.Name(), "TankSettings");
    // The folder holds no file for this type, so the field keeps its initial value.
    EXPECT_EQ(settings.capacity, 5);
    EXPECT_EQ(&TankSettings::Current(), &settings);
    // Two more calls of Current() add no line, which shows that the object was loaded once.
    EXPECT_THAT(lines, ElementsAre("loaded TankSettings asset"));
}

TEST_F(SettingsAssets, ComeFromTheSettingsFolder) {
    Write("Settings/TankSettings.json", R"({"type": "TankSettings", "capacity": 9})");
    Write("Settings/Dev/TankSettings.json", R"({"type": "TankSettings", "capacity": 90})");
    EXPECT_EQ(TankSettings::LoadOrCreate_DevSettings().capacity, 90);
    // There is no file for this variant. It starts from the defaults and doesn't fall back on the
    // 9 in the common file.
    EXPECT_EQ(TankSettings::LoadOrCreate_ProSettings().capacity, 5);
    EXPECT_EQ(TankSettings::Current().capacity, 9);
}

TEST_F(SettingsAssets, MayHoldNamedCurves) {
    Write("Settings/CurveHolder.json", R"({"type": "CurveHolder", "curves": [
        {"name": "a", "curve": {"keys": [{"time": 0, "value": 1}]}}, {"name": "b"},
        {"name": "a", "curve": {"keys": [{"time": 0, "value": 2}, {"time": 3, "value": 2}]}}]})");
    auto& curves = ScriptableSettings<>::LoadOrCreate<CurveHolder>();
    EXPECT_EQ(curves.CurvesDict().size(), 2u);
    // Of two curves with one name the later wins: the first `a` would give 1 here. The entry `b`
    // has no curve but still counts towards the size of 2.
    EXPECT_EQ(curves.CurvesDict().at("a").Evaluate(1), 2);
    EXPECT_TRUE(curves.HasNameDublicates());
}

TEST_F(SettingsAssets, GiveWayToTheLastThatOverridesThem) {
    auto* b = Assets::Create<SeasonSettings>("b");
    auto* c = Assets::Create<SeasonSettings>("c");
    b->OverrideCurrent(c);
    c->OverrideCurrent(b);
    SeasonSettings::alternative = b;
    SeasonSettings::failures = 1;
    // The failed load must not leave a half-loaded object behind as the shared one, so the next
    // call loads again.
    EXPECT_THROW(SeasonSettings::Current(), InvalidOperationError);
    // The new object gives way to b, b to c, and c points back to b, which was already passed. The
    // walk has to stop there, and c is the last one reached.
    EXPECT_EQ(&SeasonSettings::Current(), c);
    b->OverrideCurrent(nullptr);
    EXPECT_EQ(&SeasonSettings::Current(), c);
}

TEST_F(SettingsAssets, MayBeOverriddenInACircle) {
    // The first one counts again once the chain comes back to it.
    auto* b = Assets::Create<SeasonSettings>("b");
    Write("Settings/SeasonSettings.json", R"({"type": "SeasonSettings"})");
    auto* first = ResourceLoader::Load<SeasonSettings>("Settings/SeasonSettings");
    // This closes the circle from b back to `first`. The other half, from `first` to b, is added
    // by OnLoad through `alternative`.
    b->OverrideCurrent(first);
    SeasonSettings::alternative = b;
    EXPECT_EQ(&SeasonSettings::Current(), first);
}

TEST_F(SettingsAssets, ResourcesHaveAFolderForEachKind) {
    Write("CSV/Cars/Levels.csv", "a;b");
    Write("Names.txt", "Bob");
    Write("Prefabs/Cars/Truck.json", R"({"name": "Truck"})");
    Write("Prefabs/Cars/Bus.json", R"({"name": "Bus"})");
    ASSERT_TRUE(ResourceLoader::LoadCSV("Cars/Levels"));
    EXPECT_EQ(ResourceLoader::LoadCSV("Cars/Levels")->text, "a;b");
    ASSERT_TRUE(ResourceLoader::LoadText("Names"));
    EXPECT_EQ(ResourceLoader::LoadText("Names")->text, "Bob");
    // Names.txt lies in the root, while LoadCSV looks below the CSV folder, so the same name finds
    // nothing.
    EXPECT_FALSE(ResourceLoader::LoadCSV("Names"));
    ASSERT_TRUE(ResourceLoader::LoadTemplate("Cars/Truck"));
    EXPECT_EQ(ResourceLoader::LoadTemplate("Cars/Truck")->Name(), "Truck");
    // A slash at the end of the folder name makes no difference.
    for (const char* folder : {"Cars", "Cars/"})
        EXPECT_EQ(ResourceLoader::LoadAllTemplates(folder).size(), 2u) << folder;
    EXPECT_TRUE(ResourceLoader::LoadAllTemplates("Boats").empty());
}

}  // namespace
