/*
 * Checks what the engine learns from the device and keeps on it: language, platform and id, the
 * player's preferences, and private settings. The tests write straight into the settings folder to
 * see how damaged or hand-made files are read.
 */
#include "engine/platform/Device.h"

#include <gtest/gtest.h>

#include "engine/base/Error.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/PrivateSettings.h"

using namespace Engine;

namespace {

TEST(Device, KnowsItsLanguage) {
    const struct {
        const char* code;
        const char* country;
        SystemLanguage language;
    } cases[] = {
        {"en", "US", SystemLanguage::English},
        {"ru", "", SystemLanguage::Russian},
        {"nb", "NO", SystemLanguage::Norwegian},
        {"zh", "TW", SystemLanguage::ChineseTraditional},
        {"zh", "CN", SystemLanguage::ChineseSimplified},
        {"zh", "", SystemLanguage::Chinese},
        {"C", "", SystemLanguage::Unknown},
    };
    for (const auto& [code, country, language] : cases) EXPECT_EQ(LanguageFromCode(code, country), language) << code;
}

TEST(Device, AsksTheMachine) {
    ::setenv("LANG", "ru_RU.UTF-8", 1);
    ::setenv("LANGUAGE", "tlh:de_AT:en", 1);
    // The environment has to be set before this call. LANG decides here, although LANGUAGE names
    // other languages.
    const Device& device = Device::Current();
    EXPECT_EQ(device.language, SystemLanguage::Russian);
    EXPECT_EQ(device.platform, "Linux");
    EXPECT_GT(device.memory, 0);
    EXPECT_EQ(device.id.size(), 32u);
    EXPECT_EQ(Files::Read(Files::SettingsFolder() / "DeviceId"), device.id + "\n");
}

TEST(Preferences, AreKept) {
    Preferences::Set("format 2D", 4);
    Preferences::Set("format 3D", -1);
    Preferences::Remove("format 3D");
    EXPECT_EQ(Preferences::Get("format 2D"), 4);
    EXPECT_FALSE(Preferences::Has("format 3D"));
    EXPECT_EQ(Preferences::Get("format 3D", 7), 7);

    // A file cut off in the middle counts as empty: Get gives its default, and the next Set makes
    // the file usable again.
    Files::Write(Files::SettingsFolder() / "Preferences.json", "{ \"format 2D\": ");
    EXPECT_EQ(Preferences::Get("format 2D"), 0);
    Preferences::Set("format 2D", 5);
    EXPECT_EQ(Preferences::Get("format 2D"), 5);
}

template <class T>
concept Streamable = requires(std::ostream& stream, const T& value) {
    stream << value;
};

TEST(PrivateSettings, OnTheDeviceWin) {
    // Checked while compiling: printing a Secret or turning it into a string by accident must not
    // build, which leaves Reveal as the deliberate way.
    static_assert(!Streamable<Secret> && !std::is_convertible_v<Secret, std::string>);
    const std::string standIn = PrivateSettings::Get("RequestSalt").Reveal();
    EXPECT_FALSE(standIn.empty());
    // The name ends at the first "=", so the value "a=b c" keeps its own. Spaces and the carriage
    // return around it are dropped, and lines that begin with "#" are skipped.
    Files::Write(Files::SettingsFolder() / "private-settings.txt",
                 "# the real ones\r\n#RequestSalt = no\r\n  RequestSalt =  a=b c \r\nEmpty=");
    EXPECT_EQ(PrivateSettings::Get("RequestSalt").Reveal(), "a=b c");
    EXPECT_TRUE(PrivateSettings::Get("Empty").IsEmpty());
    EXPECT_THROW(PrivateSettings::Get("No such"), ArgumentError);
}

}  // namespace
