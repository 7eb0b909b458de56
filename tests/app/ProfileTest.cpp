/*
 * Exercises the player's profile from its creation to its sessions, daily bonus, names and console
 * access. Tests that need stored data write it through SaveLoader, Files or CustomPrefs before
 * they first ask Profile, then compare its answers with what reached the files and the call
 * record. Days pass by advancing the fixture's clock, which lets one test cross midnight without
 * waiting.
 */
#include "app/profile/Profile.h"

#include <gmock/gmock.h>

#include "GameTest.h"
#include "app/profile/AvatarsList.h"
#include "app/profile/PlayerNames.h"
#include "app/profile/PlayerRecord.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/SaveLoader.h"
#include "engine/assets/Assets.h"
#include "engine/base/Text.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/platform/services/CallRecord.h"

using namespace Vrumble;
using testing::HasSubstr;
using testing::Not;

namespace {

class ProfileTest : public GameTest {
protected:
    // Replaces the hook that counts a played day. The lambda holds the fixture's address, and a
    // test can put its own hook in its place.
    ProfileTest() {
        PlayerRecord::Current().countPlayedDay = [this] { ++playedDays; };
    }

    // Counts the lines of the call record that contain both an analytics call and the given text,
    // so a piece of the parameters serves as well as an event's name. A missing record gives 0.
    static int CountCalls(const std::string& event) {
        int count = 0;
        for (const std::string& line : Split(Files::Read(Services::CallRecord::File()).value_or(""), "\n"))
            count += line.find("Analytics.SendEvent") != line.npos && line.find(event) != line.npos;
        return count;
    }

    int playedDays = 0;
};

TEST_F(ProfileTest, ANewPlayerGetsANameAndAFile) {
    EXPECT_TRUE(Profile::IsFirstSession());
    EXPECT_THAT(Profile::Name(), testing::MatchesRegex("[A-Z][a-z]+[A-Z][a-z]+#[1-9][0-9]{2,3}"));
    // The name is derived from the device's id, so the same device gets the same name again.
    EXPECT_EQ(Profile::Name(), PlayerNames::GenerateName(HashText(Device::Current().id)));
    EXPECT_TRUE(Profile::IsValidName_Full(Profile::Name()));
    EXPECT_TRUE(Profile::Session().HasFreeWheelSpin());
    EXPECT_THAT(SaveLoader::LoadText("Profile.json"),
                testing::AllOf(HasSubstr(Profile::Name()), HasSubstr("\"apiVersion\": 6")));
    EXPECT_EQ(CountCalls("\"from\":\"null\""), 1);
}

TEST_F(ProfileTest, AStoredProfileIsBroughtUpToDate) {
    SaveLoader::SaveText("Profile.json", R"({"name": "Ann", "version": "0.1", "apiVersion": 4, "tutorialStep": 3})");
    std::vector<int> updatedFrom;
    // Has to be set before the profile is first asked for, because the updater runs while the old
    // file is being brought up to date.
    Profile::SetUpdater([&](int apiVersion) {
        updatedFrom.push_back(apiVersion);
        Profile::SetTutorialStep(12);  // what is being loaded can be used already
    });
    EXPECT_FALSE(Profile::IsFirstSession());
    // Ann is as short as the "abc" that IsValidName_Full refuses below, yet a stored name is kept
    // as it is.
    EXPECT_EQ(Profile::Name(), "Ann");
    EXPECT_THAT(updatedFrom, testing::ElementsAre(4));
    EXPECT_THAT(SaveLoader::LoadText("Profile.json"),
                testing::AllOf(HasSubstr("\"tutorialStep\": 12"), HasSubstr("\"apiVersion\": 6")));
}

TEST_F(ProfileTest, ANegativeStepOfTheTutorialIsADamagedFile) {
    SaveLoader::SaveText("Profile.json", R"({"name": "Ann", "apiVersion": 6, "tutorialStep": -2147483648})");
    EXPECT_EQ(Profile::TutorialStep(), 0);
    // The unusable text is set aside under another name, so what it held can still be recovered.
    EXPECT_THAT(Files::Read(Files::DataFolder() / "Profile.json.~damaged").value_or(""), HasSubstr("Ann"));
}

TEST_F(ProfileTest, ANewDayIsCountedOnceAndEverySessionAnew) {
    Profile::SessionControl();
    // Held across the later SessionControl calls, so a new session has to change this object in
    // place.
    SessionInfo& session = Profile::Session();
    EXPECT_TRUE(session.TrySpendFreeWheelSpin());
    EXPECT_FALSE(session.TrySpendFreeWheelSpin());
    OfferInfo::OnDisplayed("car");
    OfferInfo::OnPurchased("car");
    // 15 has four bits set. The next session leaves 7 and the next day 3, so 8 lasts for a session
    // and 4 for a day, while the purchase outlives both.
    EXPECT_THAT(SaveLoader::LoadText("offer.cache"), HasSubstr("\"car\": 15"));

    Profile::SessionControl();
    EXPECT_EQ(playedDays, 1);
    EXPECT_EQ(session.sessionsCount, 2);
    EXPECT_FALSE(session.HasFreeWheelSpin());
    EXPECT_THAT(SaveLoader::LoadText("offer.cache"), HasSubstr("\"car\": 7")) << "no longer shown in this session";

    clock.Advance(86400);
    Profile::SessionControl();
    EXPECT_EQ(playedDays, 2);
    EXPECT_TRUE(session.HasFreeWheelSpin());
    EXPECT_THAT(SaveLoader::LoadText("offer.cache"), HasSubstr("\"car\": 3"));
    EXPECT_TRUE(OfferInfo::IsPurchased("car"));
    EXPECT_FALSE(OfferInfo::IsPurchased(""));

    // Goes back to the day before and then returns to the current one. Both dates were counted
    // already, so playedDays stays at 2.
    for (const double seconds : {-86400, 86400}) {
        clock.Advance(seconds);
        Profile::SessionControl();
    }
    EXPECT_EQ(playedDays, 2) << "a clock that is set back and restored";
}

TEST_F(ProfileTest, ADayReachesTheDiskTogetherWithItsFirstSession) {
    PlayerRecord::Current().countPlayedDay = [] { SaveLoader::SaveText("days", "1"); };
    // Reads the file itself instead of asking SaveLoader, so it tells what is on the disk at that
    // moment.
    const auto days = [] { return Files::Read(Files::DataFolder() / "days").value_or("none"); };
    std::string before;
    // The listener runs in the middle of SessionControl. Had it not run, before would still be
    // empty and the comparison with "none" would fail too.
    OfferInfo::Cache().Changed.Subscribe([&] { before = days(); }).KeepForever();
    Profile::SessionControl();
    EXPECT_EQ(before, "none") << "the profile wasn't written yet";
    EXPECT_EQ(days(), "1");
}

TEST_F(ProfileTest, TheDailyBonusWaitsForTheNextDay) {
    EXPECT_FALSE(Profile::IsDailyBonusClaimed());
    int heard = 0;
    // Adds 1 if the bonus already counts as claimed when the listener runs, so heard proves both
    // the single call and the order.
    Profile::DailyBonusClaimed().Subscribe([&] { heard += Profile::IsDailyBonusClaimed(); }).KeepForever();
    Profile::OnDailyBonusClaimed();
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(Profile::BonusDay(), 1);
    EXPECT_EQ(CountCalls("{\"day\":0}"), 1) << "the day before the claim";
    // Measured from now, so the checks fall one second before and one second after the bonus
    // returns: with 3600 seconds left, at 3599 and 3601.
    const TimeSpan wait = Profile::Session().dailyBonus.GetNextBonusDate() - DateTime::Now();
    clock.Advance(wait.TotalSeconds() - 1);
    EXPECT_TRUE(Profile::IsDailyBonusClaimed());
    clock.Advance(2);
    EXPECT_FALSE(Profile::IsDailyBonusClaimed());
}

TEST_F(ProfileTest, NamesAndAvatarsTellOfTheirChange) {
    int names = 0, avatars = 0;
    // Loading gives a new player a name, so it comes before the listeners, which are to count
    // later changes.
    Profile::Initialize();
    Profile::OnNameChanged().Subscribe([&] { ++names; }).KeepForever();
    Profile::OnAvatarChanged().Subscribe([&] { ++avatars; }).KeepForever();
    Profile::SetName("Ann-1");
    Profile::SetName("Ann-1");
    Profile::SetAvatarIndex(2);
    Profile::SetAvatarIndex(2);
    Profile::SetAvatarIndex(0);
    EXPECT_EQ(names, 1);
    EXPECT_EQ(avatars, 2);
    // Two changes were heard but one event is recorded, so the two counts can't stand in for each
    // other.
    EXPECT_EQ(CountCalls("PROFILE_CHANGE_AVATAR"), 1);
    EXPECT_THAT(SaveLoader::LoadText("Profile.json"), HasSubstr("\"name\": \"Ann-1\""));
}

TEST_F(ProfileTest, AllAvatarsHaveAPicture) {
    const auto& avatars = AvatarsList::Current().avatars;
    EXPECT_FALSE(avatars.empty());
    for (const AssetReference& avatar : avatars) EXPECT_TRUE(Assets::Exists(avatar.Path())) << avatar.Path();
    // The size is the first index past the end.
    EXPECT_THROW(AvatarsList::GetAvatarReference(int(avatars.size())), OutOfRangeError);
}

TEST_F(ProfileTest, SomeNamesAreRefused) {
    // The fast check looks at the characters and lets unfinished names pass. The full one also
    // wants a length, where 4 and 30 still pass but 3 and 31 don't, and refuses forbidden words.
    const struct {
        std::string name;
        bool fast, full;
    } cases[] = {
        {"", true, false},
        {"abc", true, false},
        {"ab#1", true, true},
        {"a b c", false, false},
        {"Анна", false, false},
        {std::string(30, 'a'), true, true},
        {std::string(31, 'a'), true, false},
        {"MegaShit", true, false},
    };
    for (const auto& [name, fast, full] : cases) {
        EXPECT_EQ(Profile::IsValidName_Fast(name), fast) << name;
        EXPECT_EQ(Profile::IsValidName_Full(name), full) << name;
    }
}

TEST_F(ProfileTest, AnEmptyListForbidsNothing) {
    Assets::SetRoot(Files::DataFolder());
    // Nothing but line ends of both kinds. An empty line taken for a word would be found in every
    // name and forbid them all.
    Files::Write(Files::DataFolder() / "forbidden_words.txt", "\r\n\n");
    EXPECT_TRUE(Profile::IsValidName_Full("MegaShit"));
}

TEST_F(ProfileTest, OnlyThisDevicesPassOpensTheConsole) {
    SaveLoader::SaveText("Profile.json", R"({"name": "Ann"})");
    CustomPrefs::SetString("access", "another device");
    EXPECT_FALSE(Profile::HasAccess());
    // Asked after HasAccess, which throws away a pass that doesn't match this device.
    EXPECT_FALSE(CustomPrefs::HasString("access"));
    Profile::GrantPersistentAccess();
    EXPECT_TRUE(Profile::HasAccess());
    EXPECT_TRUE(Profile::HasPersistentAccess());
    Profile::ResetAccess();
    EXPECT_FALSE(Profile::HasAccess());
    EXPECT_FALSE(Profile::HasPersistentAccess());
}

TEST_F(ProfileTest, AStoredPassOpensTheConsole) {
    SaveLoader::SaveText("Profile.json", R"({"name": "Ann"})");
    CustomPrefs::SetString("access", Device::Current().id);
    EXPECT_TRUE(Profile::HasAccess());
}

}  // namespace
