/*
 * Checks how a key becomes a text: the table is read from a CSV file under the assets root, the
 * language comes from the call, the settings or the device, and what is missing falls back step by
 * step. Each test writes its own table before the first lookup. The fixture makes the device
 * Russian and gathers console lines, since problems in a table are reported there and not thrown.
 */
#include <gmock/gmock.h>

#include "TemporaryFolder.h"
#include "core/localization/DemiLocalizableString.h"
#include "core/localization/LocalizationService.h"
#include "core/localization/Localizer.h"
#include "core/settings/Settings.h"
#include "engine/assets/Assets.h"
#include "engine/platform/Console.h"

using namespace Vrumble;
using testing::Contains;
using testing::ElementsAre;
namespace {

class Localization : public testing::Test {
protected:
    void SetUp() override {
        Device device;
        device.language = SystemLanguage::Russian;
        Device::SetCurrent(device);
        Assets::SetRoot(resources.path);
        owned.Add(
            Console::Written().Subscribe([this](const Console::Message& message) { lines.push_back(message.text); }));
    }
    void SetTable(const std::string& text) { Files::Write(resources / "CSV/Localization.csv", text); }

    TemporaryFolder resources;
    TemporaryDataFolder data;
    std::vector<std::string> lines;
    DisposableSet owned;
};

TEST_F(Localization, ATextAboutThumbsHasAnotherForKeys) {
    // Without a touch screen the row with ".keys" added to the key is preferred; the caller asks
    // for "steer" either way.
    SetTable("key;English\nsteer;Touch a side\nsteer.keys;Hold A or D\n");
    for (const bool hasTouchScreen : {false, true}) {
        Device device;
        device.hasTouchScreen = hasTouchScreen;
        Device::SetCurrent(device);
        const char* expected = hasTouchScreen ? "Touch a side" : "Hold A or D";
        EXPECT_EQ(Localizer::GetLocalized("steer", SystemLanguage::English), expected);
        std::string text;
        EXPECT_TRUE(Localizer::TryGetLocalized("steer", text));
        EXPECT_EQ(text, expected);
    }
}

TEST_F(Localization, FallsBackToTheFirstLanguageAndThenToTheKey) {
    // Holds one oddity per row: a language name in lower case, an unknown language, an empty cell,
    // a repeated key, an empty key and rows that are too short.
    SetTable(
        "key;English;russian;Klingon\n"
        "menu.play;Play;Играть;x\n"
        "menu.quit;Quit;;x\n"
        "twice;a;б;x\n"
        ";no;key;x\n"
        "twice;A;Б;x\n"
        "short;Short\n"
        "bare\n");
    struct {
        const char* key;
        SystemLanguage language;
        const char* text;
    } const cases[] = {
        {"menu.play", SystemLanguage::Russian, "Играть"},
        {"menu.play", SystemLanguage::English, "Play"},
        {"menu.play", SystemLanguage::German, "Play"},
        {"menu.quit", SystemLanguage::Russian, "Quit"},
        {"twice", SystemLanguage::Russian, "Б"},
        {"short", SystemLanguage::Russian, "Short"},
        {"bare", SystemLanguage::Russian, "bare"},
        {"none", SystemLanguage::Russian, "none"},
        {" ", SystemLanguage::Russian, " "},
    };
    // German has no column and "menu.quit" no Russian text, so both give English, the first
    // column. Of the two "twice" rows the later wins, and "bare" has no text at all, so the key
    // itself is shown.
    for (const auto& [key, language, text] : cases) EXPECT_EQ(Localizer::GetLocalized(key, language), text) << key;

    // The unknown third language is counted but has no name, hence the loose comma at the end.
    EXPECT_THAT(lines, Contains("initialized 3 languages: English, Russian, "));
    EXPECT_THAT(lines, Contains("current lang: Russian (index 1)"));
    // Four elements are the key and three languages.
    EXPECT_THAT(lines, Contains("line with key short has 2 elements instead of 4"));
    EXPECT_THAT(lines, Contains("hasn't localization for key none").Times(1));
    // The category is the part before the dot; keys without one fall under the empty category.
    EXPECT_THAT(Localizer::Categories(), ElementsAre("menu", ""));

    lines.clear();
    std::string text;
    // The Try form reports a missing key by its result alone: the text is still set to the key,
    // but the console stays quiet.
    EXPECT_FALSE(Localizer::TryGetLocalized("none", text));
    EXPECT_EQ(text, "none");
    EXPECT_TRUE(lines.empty());
}

TEST_F(Localization, FollowsThePlayersLanguage) {
    SetTable("key;English;Russian\nplay;Play;Играть");
    const LocalizableString text("play");
    EXPECT_EQ(Localizer::GetLocalized("play"), "Играть");
    EXPECT_EQ(text.ToString(), "Играть");
    EXPECT_THAT(Settings::SupportedLanguages(), ElementsAre(SystemLanguage::English, SystemLanguage::Russian));

    Settings::SetLanguage(SystemLanguage::English);
    EXPECT_EQ(Localizer::GetLocalized("play"), "Play");
    EXPECT_EQ(std::string(text), "Play");
    EXPECT_EQ(LocalizationService::MORE_(3), "ещё 3");
    // Czech is not in the table, so the first language is used, as for a lookup with an explicit
    // language.
    Settings::SetLanguage(SystemLanguage::Czech);
    EXPECT_EQ(Localizer::GetLocalized("play"), "Play");
}

TEST_F(Localization, MayTakeATextAsItStands) {
    SetTable("key;English;Russian\nplay;Play;Играть");
    EXPECT_EQ(DemiLocalizableString("play").ToString(), "play");
    EXPECT_EQ(DemiLocalizableString(LocalizableString("play")).ToString(), "Играть");
    // Seen as a plain LocalizableString it must still remember that it is a literal, or copying it
    // would look "play" up and give the Russian text.
    const LocalizableString& literal = DemiLocalizableString("play");
    EXPECT_EQ(DemiLocalizableString(literal).ToString(), "play");
}

TEST_F(Localization, GivesKeysWithoutATable) {
    EXPECT_EQ(Localizer::GetLocalized("menu", "play"), "menu.play");
    EXPECT_EQ(Localizer::SupportedLanguages(), 9);
}

TEST_F(Localization, CanBeEdited) {
    SetTable("key;English;Russian\nb.x;X;Х\na;A;А");
    TranslationUnit fuel;
    fuel.SetEnglish("Not enough fuel!");
    fuel.SetRussian(" Мало топлива\n");
    // A key that ends in a dot gets its last part from the English text: "Not enough fuel!"
    // becomes "not_enough_fuel".
    fuel.SetKey("a.b.");
    EXPECT_TRUE(Localizer::AddIfNotPresent(fuel));
    EXPECT_FALSE(Localizer::AddIfNotPresent("", "", "b.x"));
    TranslationUnit copy = Localizer::FindOrCreate("b.x");
    // Changes only the copy, whose key becomes "x.b.x". Setting it adds a row and leaves "b.x" as
    // it was.
    copy.SetCategory("x.b");
    Localizer::Set(copy);
    // Rows come out sorted by key, not in the order of the file, and the Russian text has lost its
    // outer spaces and line break.
    EXPECT_THAT(Localizer::ToCSV(),
                ElementsAre("key;English;Russian", "a;A;А", "a.b.not_enough_fuel;Not enough fuel!;Мало топлива",
                            "b.x;X;Х", "x.b.x;X;Х"));
    EXPECT_EQ(Localizer::FromCSV(Localizer::ToCSV()).size(), 5u);
}

}  // namespace
