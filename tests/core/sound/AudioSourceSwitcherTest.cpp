/*
 * Checks a sound switch whose toggle reads the other way round: on means silence. Switchers are
 * built from JSON templates, and a choice made on one also holds for those created later. Changing
 * the toggle often within a short time packs the logs into an archive and shows a notice.
 */
#include "core/sound/AudioSourceSwitcher.h"

#include "Clips.h"
#include "TemplatesTest.h"
#include "engine/audio/AudioSource.h"
#include "engine/platform/Files.h"
#include "engine/ui/controls/Toggle.h"

using namespace Vrumble;

namespace {

class AudioSourceSwitcherTest : public TemplatesTest {
protected:
    AudioSourceSwitcherTest() {
        // The log server is set to the local machine, so a test that triggers sending addresses no
        // outside server.
        Files::Write(Files::SettingsFolder() / "private-settings.txt", "LogServerAddress = http://127.0.0.1:1\n");
    }
    AudioSourceSwitcher& MakeSwitcher() {
        return Make<AudioSourceSwitcher>(R"({ "components": [ { "type": "RectTransform" }, { "type": "Toggle" },
            { "type": "AudioSource", "loop": true },
            { "type": "AudioSourceSwitcher", "source": "#:AudioSource", "toggle": "#:Toggle",
              "logsNoticePlank": "#Notice:Canvas" } ],
            "children": [ { "name": "Notice", "components": [
                { "type": "RectTransform" }, { "type": "Canvas", "enabled": false } ] } ]})");
    }
    /// Whether the logs were packed since the last call.
    static bool TakeLogs() { return std::filesystem::remove(Files::DataFolder() / "logs.zip"); }
};

TEST_F(AudioSourceSwitcherTest, AToggleThatIsOnMeansSilenceEverywhere) {
    AudioSourceSwitcher& first = MakeSwitcher();
    first.Get<AudioSource>()->SetClip(MakeClip(1));
    Toggle& toggle = *first.Get<Toggle>();
    EXPECT_FALSE(toggle.IsOn());
    first.SwitchSound();
    EXPECT_TRUE(first.Playing());
    toggle.SetOn(true);
    EXPECT_FALSE(first.Playing());
    EXPECT_TRUE(MakeSwitcher().Get<Toggle>()->IsOn());
}

TEST_F(AudioSourceSwitcherTest, ASourceThatPlaysAtOnceStaysSilentToo) {
    // Silence is chosen on a first switcher before the second one exists.
    MakeSwitcher().SetPlaying(false);
    Files::Write(resources / "Sound/tone.ogg", ToneFile(1));
    AudioSourceSwitcher& later = Make<AudioSourceSwitcher>(R"({ "components": [ { "type": "RectTransform" },
        { "type": "Toggle" }, { "type": "AudioSource", "clip": "@Sound/tone", "playOnEnable": true },
        { "type": "AudioSourceSwitcher", "source": "#:AudioSource", "toggle": "#:Toggle" } ]})");
    // Without a loaded clip the silence below would prove nothing about playOnEnable.
    ASSERT_TRUE(later.Get<AudioSource>()->Clip());
    Step();
    EXPECT_FALSE(later.Playing());
}

TEST_F(AudioSourceSwitcherTest, QuickChangesSendTheLogs) {
    AudioSourceSwitcher& switcher = MakeSwitcher();
    Toggle& toggle = *switcher.Get<Toggle>();
    const auto change = [&](int times, double secondsEach) {
        for (int i = 0; i < times; ++i) {
            toggle.SetOn(!toggle.IsOn());
            StepSeconds(secondsEach);
        }
    };
    const Canvas& notice = *switcher.GetTransform().Find("Notice")->Get<Canvas>();
    // Six changes two seconds apart are too slow to count, while four within 0.8 seconds are
    // enough.
    change(6, 2);
    EXPECT_FALSE(TakeLogs());
    change(4, 0.2);
    EXPECT_TRUE(TakeLogs());
    EXPECT_TRUE(notice.IsEnabled());
    change(8, 0.1);
    EXPECT_FALSE(TakeLogs()) << "once while the notice is shown";
    // The notice hides by itself, without a further change of the toggle.
    StepSeconds(5);
    EXPECT_FALSE(notice.IsEnabled());
}

}  // namespace
