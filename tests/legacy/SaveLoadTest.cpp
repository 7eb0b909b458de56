#include "legacy/save/SaveLoad.h"

#include <gmock/gmock.h>

#include "GameTest.h"
#include "engine/base/Error.h"
#include "engine/platform/Files.h"
#include "legacy/language/LanguageManager.h"
#include "legacy/save/BinaryRecord.h"

namespace Vrumble::Legacy {
namespace {

class FirstGameFilesTest : public GameTest {
protected:
    /// As a new run of the program does.
    static void Start() {
        Scenes::CloseAll();
        SaveLoad::GetProfile() = {.language = -7};
        SaveLoad::GetProgress() = {.levels = -7};
        SceneObject::Create("Saves")->Add<SaveLoad>();
    }
    static std::filesystem::path PathOf(const char* file) { return Files::DataFolder() / file; }
    static std::string Bytes(const char* file) { return Files::Read(PathOf(file)).value(); }

    static void SavePlayedGame() {
        Start();
        SaveLoad::GetProfile() = {false, true, false, 2, 1, 70'000};
        SaveLoad::GetProgress() = {3, 1, 300, {true, true, false}, {1, 260}};
        SaveLoad::SaveProfile();
        SaveLoad::SaveProgress();
    }
};

TEST_F(FirstGameFilesTest, FirstStartWritesTheDefaults) {
    using namespace std::string_literals;
    Start();
    const std::string profile = Bytes(SaveLoad::profilePath);
    EXPECT_EQ(profile.size(), 152u);
    EXPECT_THAT(profile, testing::StartsWith("\0\1\0\0\0\xFF\xFF\xFF\xFF\1\0\0\0\0\0\0\0\x0C\2\0\0\0\6Legacy\5"s));
    EXPECT_THAT(profile, testing::EndsWith("\1\0\0\0\1\0\1"s + std::string(12, '\0') + '\x0B'));
    EXPECT_EQ(std::ranges::count(SaveLoad::GetProgress().cars, false), 11);
}

TEST_F(FirstGameFilesTest, LoadWhatWasSavedAndResetOnlyParts) {
    SavePlayedGame();
    Start();
    const auto& [first, rateUs, sound, zone, language, highscore] = SaveLoad::GetProfile();
    const auto& [missionIndex, carIndex, levels, cars, openedCars] = SaveLoad::GetProgress();
    EXPECT_EQ(std::tuple(first, rateUs, sound, zone, language, highscore),
              std::tuple(false, true, false, 2, 1, 70'000));
    EXPECT_EQ(std::tuple(missionIndex, carIndex, levels), std::tuple(3, 1, 300));
    EXPECT_THAT(cars, testing::ElementsAre(true, true, false));

    SaveLoad::ResetProfile();
    SaveLoad::ResetProgress();
    Start();
    EXPECT_EQ(std::tuple(first, sound, zone, language, highscore), std::tuple(false, true, 0, 1, 70'000));
    EXPECT_EQ(std::tuple(missionIndex, carIndex, levels, cars.size()), std::tuple(0, 0, 300, 12u));
    EXPECT_THAT(openedCars, testing::ElementsAre(1, 260));
}

TEST_F(FirstGameFilesTest, OtherVersionOrCutFileGivesTheDefaultsAndLeavesTheOtherFile) {
    SavePlayedGame();
    const std::string profile = Bytes(SaveLoad::profilePath), progress = Bytes(SaveLoad::progressPath);
    std::string newer = profile;
    newer[profile.size() - 20] = 2;
    Files::Write(PathOf(SaveLoad::profilePath), newer);
    Start();
    EXPECT_EQ(SaveLoad::GetProfile().highscore, 0);
    EXPECT_EQ(Bytes(SaveLoad::progressPath), progress);
    const auto filesThere = [] { return std::distance(std::filesystem::directory_iterator(PathOf("save")), {}); };
    EXPECT_EQ(filesThere(), 2) << "another version is deleted";

    Files::Write(PathOf(SaveLoad::profilePath), profile);
    Files::Write(PathOf(SaveLoad::progressPath), progress.substr(0, 100));
    Start();
    EXPECT_EQ(SaveLoad::GetProgress().levels, 0);
    EXPECT_EQ(Bytes(SaveLoad::profilePath), profile);
    EXPECT_EQ(filesThere(), 3) << "a damaged one is kept";
}

TEST(FirstGameRecordTest, EveryCutIsRefusedAndNoChangedByteDoesHarm) {
    std::int32_t number = 5;
    std::vector<bool> flags{true, false};
    std::vector<std::int32_t> numbers{1, 2, 3};
    const BinaryRecord record{"Outer+Inner", {{"number", &number}, {"flags", &flags}, {"numbers", &numbers}}};
    const std::string whole = record.Write(std::string(200, 'x'));
    EXPECT_NO_THROW(record.Read(whole));
    for (std::size_t at = 0; at < whole.size(); ++at) {
        EXPECT_THROW(record.Read(whole.substr(0, at)), DataError) << at;
        for (const char value : {'\0', '\x7F', '\x80', '\xFF'}) {
            std::string changed = whole;
            changed[at] = value;
            try {
                record.Read(changed);
            } catch (const DataError&) {
            }
            ASSERT_LT(flags.size() + numbers.size(), whole.size());
        }
    }
}

TEST(FirstGameLanguageTest, FindsTheFirstEntryOfAKeyAmongThoseAnnounced) {
    EXPECT_EQ(LanguageManager::ReturnString("A"), "A");
    LanguageManager::ReadDocument(R"(<root><data entries="3"><string id="A" text="one"/><note/>
        <string id="A" text="two"/></data><string id="B" text="Ёж"/><string id="C" text="late"/></root>)");
    for (const auto& [key, text] : {std::pair("A", "one"), {"a", "a"}, {"B", "Ёж"}, {"C", "C"}, {"", ""}})
        EXPECT_EQ(LanguageManager::ReturnString(key), text);
    EXPECT_THROW(LanguageManager::ReadDocument("<data"), DataError);
}

}  // namespace
}  // namespace Vrumble::Legacy
