/*
 * Checks that settings are stored, announced and read back, and that the list of languages can be
 * narrowed. Settings are reached through static functions, and their file lies in a temporary data
 * folder owned by the fixture. The device language is set to Czech before each test, which gives
 * the language a known value while none is stored.
 */
#include <gmock/gmock.h>

#include "TemporaryFolder.h"
#include "core/settings/Settings.h"

using namespace Vrumble;
using testing::ElementsAre;
using testing::HasSubstr;
namespace {

class SettingsTest : public testing::Test {
protected:
    void SetUp() override {
        Device device;
        device.language = SystemLanguage::Czech;
        Device::SetCurrent(device);
    }
    // A missing file reads as an empty text, so a test can tell that nothing was saved yet.
    std::string Stored() { return Files::Read(folder / "Settings.json").value_or(""); }

    TemporaryDataFolder folder;
};

TEST_F(SettingsTest, SaveAndTellWhatChanges) {
    int notices = 0;
    std::vector<std::string> saved;  // at each notice
    Settings::SoundSettingsChanged()
        .Subscribe([&] {
            ++notices;
            // The file is read inside the handler, to show that saving comes before the notice.
            saved.push_back(Stored());
        })
        .KeepForever();
    // Music is already allowed, so this changes nothing: no notice, no file.
    Settings::SetAllowMusic(true);
    EXPECT_EQ(notices, 0);
    EXPECT_EQ(Stored(), "");

    Settings::SetAllowSound(false);
    EXPECT_EQ(notices, 1);
    // Music is still allowed, so sound alone being off doesn't count as muted.
    EXPECT_FALSE(Settings::MuteAudio());
    Settings::SetMuteAudio(true);  // the music, then once for all
    EXPECT_EQ(notices, 3);
    EXPECT_TRUE(Settings::MuteAudio());
    EXPECT_THAT(saved.back(), HasSubstr("\"allowMusic\": false"));

    std::vector<SystemLanguage> languages;
    Settings::LanguageChanged()
        .Subscribe([&](SystemLanguage language) { languages.push_back(language); })
        .KeepForever();
    EXPECT_EQ(Settings::Language(), SystemLanguage::Czech);
    Settings::SetLanguage(SystemLanguage::Czech);
    Settings::SetLanguage(SystemLanguage::Russian);
    EXPECT_THAT(languages, ElementsAre(SystemLanguage::Russian));
    // Languages are stored as numbers, so renumbering the enumeration would change the meaning of
    // existing files.
    EXPECT_THAT(Stored(), HasSubstr("\"language\": 30"));
}

TEST_F(SettingsTest, AreReadOnFirstUse) {
    Files::Write(folder / "Settings.json", R"({"allowCollisionAlert": false, "language": 14})");
    EXPECT_FALSE(Settings::AllowCollisionAler());
    // The file leaves this key out, so the default holds.
    EXPECT_TRUE(Settings::AllowMusic());
    EXPECT_EQ(Settings::Language(), SystemLanguage::French);
}

TEST_F(SettingsTest, OfferTheLanguagesThatTheTextsHave) {
    EXPECT_EQ(Settings::SupportedLanguages().size(), 9u);
    Settings::ActualizeLoadedLanguages({SystemLanguage::Russian, SystemLanguage::Thai, SystemLanguage::English});
    // Thai is dropped because it isn't among the nine supported languages, and the result doesn't
    // follow the order of the argument.
    EXPECT_THAT(Settings::SupportedLanguages(), ElementsAre(SystemLanguage::English, SystemLanguage::Russian));
}

}  // namespace
