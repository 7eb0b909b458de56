/*
 * Talks to the developer console as a person would: lines go in as text, and the replies and the
 * resulting game state are compared. Access, reset and fuzzing tests share the same path through
 * the cheat registry, where a thrown exception is turned into a fixed reply. Many commands need
 * access first, so most tests grant it before they speak. Later replies depend on what earlier
 * lines have changed, so the order of a dialogue matters.
 */
#include <gmock/gmock.h>
#include <nlohmann/json.hpp>
#include <random>
#include <string>
#include <utility>
#include <vector>

#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/performance/QualityOverrider.h"
#include "app/profile/OfferInfo.h"
#include "app/profile/Profile.h"
#include "app/start/Wiring.h"
#include "combat/powerups/Powerup.h"
#include "core/app/GameEnd.h"
#include "core/app/PlatformConditioned.h"
#include "core/settings/Settings.h"
#include "core/storage/CustomPrefs.h"
#include "devtools/console/Cheat.h"
#include "devtools/console/CheatRegistry.h"
#include "devtools/console/Cheats.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Text.h"
#include "engine/events/Disposable.h"
#include "engine/graphics/QualityLevels.h"
#include "engine/platform/Application.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "engine/platform/PrivateSettings.h"
#include "engine/platform/SystemLanguage.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/time/DateTime.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "ui/menu/MenuTest.h"

namespace Vrumble {

namespace {

class ConsoleTest : public GameTest {
protected:
    ConsoleTest() { Wiring::Connect(); }

    /// The reply, or "!" when the command has failed.
    static std::string Say(const std::string& line) {
        CheatResult result;
        CheatRegistry::TryInvokeCheat(line, result);
        return result.exception ? "!" : result.response;
    }
    // Runs the lines in the given order and names the line whose reply differs.
    static void ExpectReplies(std::initializer_list<std::pair<const char*, const char*>> talk) {
        for (const auto& [line, reply] : talk) EXPECT_EQ(Say(line), reply) << line;
    }
    static bool IsStored(const char* file) { return Files::Read(Files::DataFolder() / file).has_value(); }
};

TEST_F(ConsoleTest, GuardedCommandsNeedTheCodeWhichIsNeverLogged) {
    std::string logged;
    // Listening starts before the code is used, so a message that contains it would be caught.
    const Disposable listening =
        Console::Written().Subscribe([&](const Console::Message& line) { logged += line.text; });
    const std::string code = PrivateSettings::Get("DeveloperAccessCode").Reveal();
    const auto gold = Money::Get(WealthType::Money::Gold);
    // Unknown commands and missing parameters are reported even without access; a complete guarded
    // command is refused.
    ExpectReplies({{"~/", "!"},
                   {"~/x", "команда 'x' не найдена"},
                   {"~/wealth gold", "not enough parameters (2 required, current count 1; args: gold)"},
                   {"~/wealth gold 10", "access error"},
                   {"~/ssu guess", "access error"}});
    // The code is right but the access type is unknown, so access falls back to the session kind.
    EXPECT_EQ(Say("~/ssu " + code + " admin"),
              "admin access granted\n(access type 'admin' doesn't exists, granted session access instead!)");
    // Leading and repeated spaces and the case of the command make no difference.
    ExpectReplies({{"  ~/WEALTH   gold 10 ", "gained 10 of Money.Gold"},
                   {"~/ssu again", "access already granted (session)"},
                   {"~/resetaccess", "access canceled"},
                   {"~/wealth gold 10", "access error"}});
    // The same gain was asked for before, during and after access, and counts once.
    EXPECT_EQ(Money::Get(WealthType::Money::Gold), gold + 10);

    EXPECT_EQ(Say("~/ssu " + code + " persistent"), "persistent access granted");
    EXPECT_TRUE(Profile::HasPersistentAccess());
    // Both the console messages and the record of service calls are searched; a missing record
    // counts as empty text.
    EXPECT_THAT(logged + Files::Read(Services::CallRecord::File()).value_or(""),
                testing::Not(testing::HasSubstr(code)));
}

TEST_F(ConsoleTest, ChangesTheDevicesChoices) {
    Profile::GrantSessionAccess();
    QualityLevels::SetCurrent(2);
    // Quality starts at 2, which is also the highest level here, so going up changes nothing. A
    // reset finds no saved default until the first change has stored the old level; -5 then stops
    // at 0, + leads to 1, and the default brings back 2.
    ExpectReplies({{"~/quality up", "current quality is already 2"},
                   {"~/quality reset", "you have no saved any default quality level"},
                   {"~/quality -5", "quality changed from 2 to 0"},
                   {"~/quality +", "quality changed from 0 to 1"},
                   {"~/info quality", "current quality level: 1\nrender pipeline: "},
                   {"~/quality default", "restored quality default level 2, restarting..."},
                   {"~/quality override off", "menu quality overriding now denied (prev: True)"},
                   {"~/info", "!"},
                   {"~/setab 003 x", "!"},
                   {"~/setab 003 1", "выбрана группа 1 для теста 'ab_003_aftercrash_offer' (статус 1)"},
                   {"~/info ab ab_003", "ab_003 in group 1 (active)"},
                   {"~/serverabconfig off", "ab config from server disabled"},
                   {"~/serverabconfig what",
                    "ab config from server _already_ disabled (parse error! can't parse what to boolean value)"},
                   {"~/setdev on", "build status switched to dev.\nplease restart the application!"},
                   {"~/setlang japanese", "Language 'Japanese' is not supported for now!\n"},
                   {"~/setlang RUSSIAN", "локализация обновится после перезапуска"},
                   {"~/unloadingswitch TRUE", "now GC and res_unload calls every scene load"},
                   {"~/unloadingswitch", "GC and res_unload doesn't call every scene load"},
                   {"~/log w", "logs cache released (writed to file)"},
                   {"~/sendfull help me", "полная версия лог-файлов отправлена"},
                   {"~/showad spot", "rewarded ad 'spot' started!"},
                   {"~/devreload", "wait for sec..."}});
    EXPECT_EQ(QualityLevels::Current(), 2);
    EXPECT_FALSE(QualityOverrider::AllowOverrideQualityInMenu());
    // The test was found by its number alone, and the failed attempt with group x did not get in
    // the way.
    EXPECT_TRUE(ABSeparator::IsExperimental(ABTestNames::ab_003_aftercrash_offer));
    // A word that cannot be read as a boolean is reported and leaves the setting off.
    EXPECT_FALSE(ABSeparator::IsConfigEnabled());
    EXPECT_TRUE(CustomPrefs::GetBool("dev"));
    // The unsupported language was refused without an effect; the supported one is accepted in
    // capitals.
    EXPECT_EQ(Settings::Language(), SystemLanguage::Russian);
    // The words after the command are kept together as one remark in the log.
    EXPECT_THAT(Files::Read(Files::DataFolder() / "info.log").value_or(""), testing::HasSubstr("'help me'"));
    EXPECT_TRUE(PlatformConditioned::IsDevBuild());
}

TEST_F(ConsoleTest, ChangesThePlayersProgress) {
    Profile::GrantSessionAccess();
    // Several cars can be named at once, and each gets its own verdict: unlocked, already open or
    // not found. A level of 15 is cut to the highest one, 10.
    ExpectReplies(
        {{"~/opencar mamba juggernaut tank", "разблокировано: Mamba,\nуже открыто: Juggernaut,\nnot found: Tank,"},
         {"~/carlevel mamba 15", "Mamba now is 10 level"},
         {"~/lockcar tank", "error 404: car Tank not found"},
         {"~/mission set 4", "assigned mission 4"},
         {"~/mission complete", "completed mission 4"},
         {"~/powerup nothing", "not found powerup 'nothing'"}});
    EXPECT_EQ(Garage::GetCurrentLevel("Mamba"), 10);
    // Completing mission 4 moves the player on to mission 5.
    EXPECT_EQ(MissionController::CurrentMission().Level(), 5);

    EXPECT_THAT(Say("~/opencar all"), testing::StartsWith("opened "));
    EXPECT_EQ(Say("~/opencar all"), "you're already have all cars");
    Say("~/lockcar all");
    // Locking everything still leaves the player one car.
    EXPECT_EQ(Garage::GetCarCount(), 1);

    EXPECT_THAT(Say("~/score die 7"), testing::StartsWith("increased "));
    EXPECT_EQ(ScoreSystem::Score::GetTotal(ScoreSystem::ScoreType::Die), 7);

    // The name comes from the registered types, in lower case because the command has to find it
    // regardless of case.
    Say("~/powerup " + ToLower(Powerup::GetTypeNames().front()) + " 3");
    EXPECT_TRUE(Powerup::StartPowerup());
    Say("~/powerup off");
    EXPECT_FALSE(Powerup::StartPowerup());

    OfferData& offer = Profile::Session().actualOffer.secondOfferData;
    // The moment is taken once, so that both dates below can be compared exactly.
    const DateTime now = DateTime::Now();
    offer.SetDueDate(now + TimeSpan::FromDays(3));
    // Skipping days moves the stored dates back instead of the clock forward: an offer due in 3
    // days is due in 1, and the last session lies 2 days in the past.
    Say("~/skipday 2");
    EXPECT_EQ(offer.GetDueDate(), now + TimeSpan::FromDays(1));
    EXPECT_EQ(Profile::Session().LastSession(), now - TimeSpan::FromDays(2));
    // The command also asks the application to quit, after a delay of about a second.
    StepSeconds(1.1);
    EXPECT_TRUE(Application::IsQuitRequested());
}

TEST_F(ConsoleTest, ResetWaitsForConfirmationAndOutlastsTheLastSave) {
    Profile::GrantPersistentAccess();
    CustomPrefs::SetInt("other", 3);
    // Puts a file on disk that the reset has to delete.
    Wealth::SaveTotal();
    // A reset is merely noted until it is confirmed. Cancelling drops it, so a second cancel and a
    // confirm find nothing left to act on.
    Say("~/resetall_disable_abconfig");
    ExpectReplies({{"~/cancel", "successfuly canceled"},
                   {"~/cancel", "you have nothing to cancel"},
                   {"~/confirm", "you have nothing to confirm"}});
    Say("~/resetall_setdev");
    // With the second reset still waiting, the file has to be there.
    EXPECT_TRUE(IsStored("Wealth.json"));

    EXPECT_THAT(Say("~/confirm"), testing::StartsWith("deleted "));
    EXPECT_FALSE(IsStored("Wealth.json"));
    // Progress is still in memory after the reset, so a later save or the end of the game could
    // write it back; neither may do so.
    Wealth::SaveTotal();
    GameEnded().Raise();
    EXPECT_FALSE(IsStored("Wealth.json"));
    EXPECT_TRUE(CustomPrefs::GetBool("dev"));
    EXPECT_FALSE(CustomPrefs::HasInt("other"));
    // Of the stored values, the developer flag set by this reset and the persistent access outlast
    // it, while an ordinary preference is gone.
    EXPECT_TRUE(Profile::HasPersistentAccess());
}

TEST_F(ConsoleTest, NonsenseLeavesEveryFileReadable) {
    // Words picked to strain parsers: limits of 32-bit integers, numbers beyond them, nan and inf,
    // a format placeholder, bytes that are not valid UTF-8, and words that commands know.
    const std::vector<std::string> words = {"",
                                            "nan",
                                            "inf",
                                            "-1",
                                            "0",
                                            "3",
                                            "1e30",
                                            "4294967295",
                                            "2147483647",
                                            "-2147483648",
                                            "99999999999999999999",
                                            "gold",
                                            "fuel",
                                            "mamba",
                                            "set",
                                            "complete",
                                            "die",
                                            "up",
                                            "ab",
                                            "{0}",
                                            "\xff\xfe",
                                            "ёж",
                                            "a:b",
                                            ":on",
                                            "\xff:on",
                                            "confirm"};
    std::vector<std::string> names;
    for (const auto& [name, cheat] : Cheats::All())
        if (name != "sendfull" && name != "log" && name != "showad") names.push_back(name);  // these leave the game
    // The fixed seed makes the sequence repeatable, so a failure comes back on the next run.
    std::mt19937 chance(5);
    const auto any = [&](const std::vector<std::string>& list) { return list[chance() % list.size()]; };
    for (int i = 0; i < 10'000; ++i) {
        // An earlier line may have cancelled access, and without it the guarded commands would be
        // refused and go untested.
        Profile::GrantSessionAccess();
        std::string line = "~/" + any(names);
        // Adds zero to three words; an empty one leaves just an extra space.
        for (auto count = chance() % 4; count > 0; --count) line += " " + any(words);
        Say(line);
    }

    // Saves explicitly, so that the files checked below reflect what the nonsense has left in
    // memory.
    Wealth::SaveTotal();
    Profile::OnChanged();
    EXPECT_EQ(Wealth::Load()->GetGarage().Cars().size(), Wealth::Total().GetGarage().Cars().size());
    for (const auto& file : std::filesystem::directory_iterator(Files::DataFolder())) {
        if (file.path().extension() != ".json") continue;
        // accept() reports malformed text as false instead of throwing, and it rejects invalid
        // UTF-8 and a bare nan as well.
        EXPECT_TRUE(nlohmann::json::accept(Files::Read(file.path()).value())) << file.path();
    }
}

}  // namespace

}  // namespace Vrumble
