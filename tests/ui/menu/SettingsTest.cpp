/*
 * Drives the settings, support and profile windows of the menu with simulated touches and keys,
 * then checks what the screen reads and what the profile and settings hold. The fixture's
 * constructor opens the menu, and its helpers step the scene, since presses and typed text take
 * effect over frames. The support test also kills and restarts a server process, and the last test
 * plays a whole earlier game that exits abruptly before it reads the saved state.
 */
#include <string>
#include <thread>

#include "app/online/ServerProcess.h"
#include "app/profile/Profile.h"
#include "core/settings/Settings.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/input/InputQueue.h"
#include "engine/input/Key.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Transform.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/controls/TextField.h"
#include "engine/ui/controls/Toggle.h"
#include "scoring/EarlierRun.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/framework/lists/ToggleItem.h"
#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/menu/MenuTest.h"
#include "ui/menu/settings/SupportWindow.h"

namespace Vrumble {

namespace {

class SettingsWindowsTest : public MenuTest {
protected:
    SettingsWindowsTest() {
        // 25 hours in seconds. The player window must read 25:00:00, so the hours may not wrap to
        // a new day.
        ScoreSystem::Score::Total().SetStats(ScoreSystem::ScoreType::Survive, 25 * 3600);
        OpenMenu();
        StepSeconds(1);
        // Something else may open first, and each test counts on starting from the main window.
        if (NavigableWindow::Current() != NavigableWindow::Main()) NavigableWindow::OpenHomeWindow();
        StepSeconds(0.5);
    }

    // Looks only below the current window, so a part of the same name elsewhere is not taken. Call
    // it after the press that opens the window you mean; if nothing fits, it throws.
    template <class T>
    static T& Part(const std::string& name) {
        for (T* part : Scenes::FindAll<T>())
            if (part->Name() == name && part->GetTransform().IsChildOf(NavigableWindow::Current()->GetTransform()))
                return *part;
        throw ArgumentError("no " + name);
    }
    /// A keyboard sends each key before the text that it makes.
    void Type(const std::string& text) {
        for (const char letter : text) {
            // The key is A whatever the letter, because the text comes from the next call. With
            // two steps a letter, "Rusty Fender!" takes 26 steps.
            InputQueue::PressKey(Key::A);
            InputQueue::Type({letter});
            InputQueue::ReleaseKey(Key::A);
            Step(2);
        }
    }
    void Tap(Key key) {
        InputQueue::TapKey(key);
        StepSeconds(0.2);
    }
    /// Longer than the few frames after which the window looks at its field.
    void PressSlowly(const std::string& name) {
        InputQueue::BeginTouch(0, Sight::Await(name, [this] { Step(); }).value());
        Step(10);
        Release(0.3);
    }
    void Write(const std::string& message) {
        Part<TextField>("Message").SetText(message);
        Press("Send");
        // Each round moves the game by a millisecond and sleeps as long, which gives the request
        // real time to finish. After 10,000 rounds it gives up silently and leaves the failure to
        // the caller's expectations. A message that starts no request ends the wait at once.
        for (int i = 0; i < 10'000 && Http::IsBusy(); ++i) {
            Step(1, 0.001);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
    }
    static std::string Words(const char* key) { return LocalizableString(key); }
};

TEST_F(SettingsWindowsTest, OnlyAProperNameIsTaken) {
    Press("Settings");
    PressSlowly("Edit");
    Type("Rusty Fender!");
    // The second press on the same button ends the edit. The blank and the exclamation mark are
    // dropped from the name.
    PressSlowly("Edit");
    EXPECT_EQ(Profile::Name(), "RustyFender");

    PressSlowly("Edit");
    // This name is refused although Return confirms it, and the field goes back to the last one
    // taken.
    Type("Bob");
    Tap(Key::Return);
    EXPECT_EQ(Part<TextField>("Name").GetText(), "RustyFender");

    PressSlowly("Edit");
    Type("Unwanted");
    Tap(Key::Escape);
    EXPECT_EQ(Part<TextField>("Name").GetText(), "RustyFender");
    EXPECT_EQ(Profile::Name(), "RustyFender");
    EXPECT_TRUE(Sight::Reach("Support"));
    EXPECT_FALSE(Sight::Reach("Developer"));
}

TEST_F(SettingsWindowsTest, OnlyHurriedSwitchingOfTheMusicSendsTheLogs) {
    Press("Settings");
    Toggle& music = *Part<ToggleItem>("Music").GetToggle();
    const auto sendsLogs = [&](double secondsApart) {
        // Four flips leave the music as it was, so every call starts from the same state.
        for (int i = 0; i < 4; ++i) {
            music.SetOn(!music.IsOn());
            StepSeconds(secondsApart);
        }
        // remove() returns true only if the file was there, and deleting it lets the next call
        // notice a new one.
        return std::filesystem::remove(Files::DataFolder() / "logs.zip");
    };
    EXPECT_FALSE(sendsLogs(1.1));
    EXPECT_TRUE(sendsLogs(0.1));
    // Hurried again, but right after the last archive, so no second one is made until the pause
    // below has passed.
    EXPECT_FALSE(sendsLogs(0.1));
    StepSeconds(5);
    EXPECT_TRUE(sendsLogs(0.1));
}

TEST_F(SettingsWindowsTest, AMessageStaysUntilItHasArrived) {
    ServerProcess server;
    Press("Settings");
    Press("Support");
    // This text has 14 characters and is one too short, while "fifteen letters" below has 15 and
    // is accepted.
    Write("fourteen signs");
    EXPECT_TRUE(Sight::Reads(Words("messages.fail_length")));
    StepSeconds(2);

    // The blanks around the command must not stop it from being recognised as one.
    Write("  ~/wealth gold 10 ");
    EXPECT_TRUE(Sight::Reads("access error"));

    server.Kill();
    Write("fifteen letters");
    EXPECT_TRUE(Sight::Reads(Words("messages.fail_network")));
    // A failed send must leave the text in the field, or the player would have to write it again.
    EXPECT_EQ(Part<TextField>("Message").GetText(), "fifteen letters");

    server.Start();
    Part<TextField>("Address").SetText("me@example.org");
    Write("fifteen letters");
    EXPECT_TRUE(Sight::Reads(Words("messages.send_success")));
    int archives = 0;
    // Counts the zip files anywhere below the server's folder. Exactly one shows that the
    // delivered message brought its archive and the failed tries left none.
    for (const auto& file : std::filesystem::recursive_directory_iterator(server.Folder()))
        archives += file.path().extension() == ".zip";
    EXPECT_EQ(archives, 1);

    // The first round returns at once and finds no Send button. The second steps 244 times by 0.25
    // s, which is 61 seconds, and finds it again. The address outlasts both.
    for (const bool isAMinuteLater : {false, true}) {
        Press("Back");
        if (isAMinuteLater) Step(61 * 4, 0.25);
        Press("Support");
        EXPECT_EQ(Sight::Reach("Send").has_value(), isAMinuteLater);
        EXPECT_EQ(Part<TextField>("Address").GetText(), "me@example.org");
    }
}

TEST_F(SettingsWindowsTest, TypingReplacesTheErrorOfACommand) {
    // Answers every command with an error, which the window writes into the message field itself.
    // Typing has to replace it, or the field would read "it failed~/info".
    SupportWindow::Commands() = [](const std::string&) { return SupportWindow::CommandReply{"", "it failed"}; };
    for (const char* button : {"Settings", "Support"}) Press(button);
    Write("~/fail");
    EXPECT_EQ(Part<TextField>("Message").GetText(), "it failed");
    Type("~/info");
    EXPECT_EQ(Part<TextField>("Message").GetText(), "~/info");
}

TEST_F(SettingsWindowsTest, ProfileTakesANameAndAnAvatar) {
    Press("Player");
    EXPECT_TRUE(Sight::Reads("25:00:00"));
    Press("Edit");
    Type("Rusty Fender");
    Tap(Key::Return);
    Press("Edit");
    Type("Unwanted");
    Tap(Key::Escape);
    EXPECT_EQ(Profile::Name(), "RustyFender");

    // Indices count from zero and the buttons from one, so index 2 is "Avatar 3". The second round
    // replaces a choice already made.
    for (const int index : {2, 5}) {
        Press("Avatar");
        StepSeconds(0.5);
        Press(Format("Avatar {0}", index + 1));
        Press("Select");
        StepSeconds(0.5);
        EXPECT_EQ(Profile::AvatarIndex(), index);
        EXPECT_TRUE(Part<SpriteImage>("Picture").GetSprite());
    }
}

TEST_F(SettingsWindowsTest, AClickThatOutlivesItsWindowDoesNothing) {
    Press("Player");
    Press("Avatar");
    StepSeconds(0.5);
    Press("Avatar 3");
    // Read after "Avatar 3" is picked but before Select, so a late click that still took effect
    // would show as a change.
    const int avatar = Profile::AvatarIndex();
    Part<Button>("Select").Clicked().Invoke();
    // Closes everything with no step after the click, so whatever the click left to do runs
    // without its window.
    Scenes::CloseAll();
    StepSeconds(1);
    EXPECT_EQ(Profile::AvatarIndex(), avatar);
}

TEST(SettingsOverARestart, NameAvatarAndMusicHold) {
    // Deriving from the fixture gives the earlier game its protected helpers and an opened menu.
    struct EarlierGame : SettingsWindowsTest {
        void TestBody() override {
            Press("Player");
            Press("Edit");
            Type("Dusty");
            Tap(Key::Return);
            Press("Avatar");
            StepSeconds(0.5);
            for (const char* button : {"Avatar 6", "Select"}) Press(button);
            StepSeconds(0.5);
            for (const char* button : {"Back", "Settings"}) Press(button);
            InputQueue::Tap(Sight::MiddleOf(Part<ToggleItem>("Music").GetToggle()->GetRectTransform()));
            StepSeconds(0.5);
            ::_exit(HasFailure());  // killed with its windows open
        }
    };
    // The game ends in _exit, so it needs a process of its own, or the checks below would never
    // run. _exit also skips destructors, so only what was saved during play can be found here.
    PlayAndKill([] { EarlierGame().TestBody(); });
    EXPECT_EQ(Profile::Name(), "Dusty");
    EXPECT_EQ(Profile::AvatarIndex(), 5);
    EXPECT_FALSE(Settings::AllowMusic());
}

}  // namespace

}  // namespace Vrumble
