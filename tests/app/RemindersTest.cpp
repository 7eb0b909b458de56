/*
 * Follows reminders from the dispatcher to the device or the push service. Make builds a
 * dispatcher and its provider on one scene object, the tests drive them with frames and
 * application events, and the outcome is read back from files: the device's pending list, the
 * game's own table and the call record. The wiring and the test groups have to be ready before a
 * dispatcher is made.
 */
#include <gmock/gmock.h>
#include <algorithm>
#include <nlohmann/json.hpp>
#include <string>
#include <thread>
#include <utility>
#include <vector>

#include "GameTest.h"
#include "SetFields.h"
#include "app/abtests/ABSeparator.h"
#include "app/notifications/LocalPushNotificationProvider.h"
#include "app/notifications/PushNotification.h"
#include "app/notifications/PushNotificationDispatcher.h"
#include "app/notifications/RemotePushNotificationProvider.h"
#include "app/online/FakeServer.h"
#include "app/start/Wiring.h"
#include "core/storage/CustomPrefs.h"
#include "core/values/IntSpan.h"
#include "economy/wallet/Fuel.h"
#include "economy/wallet/Wealth.h"
#include "engine/assets/Assets.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/platform/Application.h"
#include "engine/platform/Files.h"
#include "engine/platform/Http.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/scene/Handle.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/DateTime.h"
#include "scoring/league/LeagueData.h"

namespace Vrumble {

namespace {

class RemindersTest : public GameTest {
protected:
    RemindersTest() {
        Wiring::Connect();
        // Set before the groups are asked for, so that ObservableInitialize is done by the time it
        // returns.
        CustomPrefs::SetBool("abconfig_disable", true);
        ABSeparator::ObservableInitialize(std::vector<std::string>()).Subscribe().KeepForever();  // asks no server
        EXPECT_TRUE(ABSeparator::IsInitialized());
    }

    template <class TProvider = LocalPushNotificationProvider>
    static PushNotificationDispatcher& Make() {
        SceneObject& object = *SceneObject::Create("Reminders");
        // Stays inactive until the fields and references are filled in, so that the components
        // start with everything they need. The caller destroys the object through the dispatcher's
        // owner.
        object.SetActive(false);
        object.Add<TProvider>();
        auto& dispatcher = *object.Add<PushNotificationDispatcher>();
        // The last hour counts as well: 9 + 12 = 21, so 21:59 is still decent and 22:00 isn't.
        SetFields(dispatcher, R"({"decentWindow": {"since": 9, "duration": 12}})");
        SetReference(dispatcher, "notificationProviderSource", object);
        SetReference(dispatcher, "config", *Assets::Load<PushNotificationsConfig>("Reminders/All"));
        object.SetActive(true);
        return dispatcher;
    }
    /// How many the device still has to show.
    static std::size_t OnDevice() {
        // One line stands for one reminder, and a missing file counts as none.
        return std::ranges::count(Files::Read(Files::DataFolder() / "services/pending-notifications.txt").value_or(""),
                                  '\n');
    }
    static nlohmann::json Table() {
        return nlohmann::json::parse(Files::Read(Files::DataFolder() / "NotificationsData.json").value());
    }
    static std::vector<std::string> Noted() {
        std::vector<std::string> names;
        for (const auto& entry : Table()) names.push_back(entry["persistentID"]);
        return names;
    }
};

TEST_F(RemindersTest, ComeAtDecentHours) {
    const auto& dispatcher = Make();
    // What is due too late moves to the next morning, here across the end of a month, and what is
    // due too early to the same morning. The minutes are kept, as 6:15 becomes 9:15.
    const std::pair<DateTime, DateTime> cases[] = {{{2030, 5, 31, 21, 59}, {2030, 5, 31, 21, 59}},
                                                   {{2030, 5, 31, 22, 0}, {2030, 6, 1, 9, 0}},
                                                   {{2030, 5, 31, 6, 15}, {2030, 5, 31, 9, 15}}};
    for (const auto& [due, delivered] : cases)
        EXPECT_EQ(dispatcher.ActualiseDeliveryTime(due), delivered) << due.ToString();
}

TEST_F(RemindersTest, OneOfEachTypeIsPendingAfterManyStartsAndPauses) {
    // Empties the tank, so that there is fuel to wait for and to announce.
    Wealth::Total().GetFuel().Add(-float(Wealth::Total().GetFuel().MaxValue()));
    // Each start finds the table of the one before, so reminders that pile up would show in the
    // second round.
    for (int start = 0; start < 3; ++start) {
        auto& dispatcher = Make();
        LeagueData::Initialized().Raise(DateTime::UtcNow() + TimeSpan::FromDays(2));  // before the provider is ready
        Step(2);
        DestroyNow(&Make().Owner());  // as in every later loading scene
        for (int pause = 0; pause < 3; ++pause) {
            Application::FocusChanged().Raise(false);
            Application::FocusChanged().Raise(true);
        }
        // Four are pending while the game has the focus. Quitting brings them to five, one for
        // each name in the table.
        EXPECT_EQ(OnDevice(), 4u);
        Application::Quitting().Raise();
        DestroyNow(&dispatcher.Owner());

        // No offer is running, so none is announced.
        EXPECT_THAT(Noted(), testing::UnorderedElementsAre("simple", "daily_mission", "league", "daily_bonus", "fuel"));
        EXPECT_EQ(OnDevice(), 5u);
    }
    // Destroyed without a single step, so it must not write its still empty list over the stored
    // one.
    DestroyNow(&Make().Owner());  // a run that ends before it has read the table
    EXPECT_EQ(Noted().size(), 5u);
}

TEST_F(RemindersTest, PushServiceGetsPostsAndEscapedDeletions) {
    FakeServer server;
    Files::Write(Files::SettingsFolder() / "private-settings.txt",
                 Format("PushServiceAddress = http://127.0.0.1:{0}\n", server.Port()));
    // An entry from an earlier run, which is to be deleted. Its id holds a slash and a question
    // mark, which would change the address if they weren't escaped.
    Files::Write(Files::DataFolder() / "NotificationsData.json",
                 R"([{"type":10,"instanceId":"a/b?c","persistentID":"simple"}])");
    Make<RemotePushNotificationProvider>();
    // Runs at least two rounds, as no request may be under way at first, then until Http is idle.
    // The sleep gives the server's thread real time to answer.
    for (int i = 0; i < 5000 && (i < 2 || Http::IsBusy()); ++i) {
        Step(1, 0.001);
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    // FakeServer handles GET and DELETE, so the posts don't appear here and are looked up in the
    // call record instead.
    EXPECT_THAT(server.TakeQuestions(),
                testing::ElementsAre("/api/v1/notifications/a%2Fb%3Fc?app_id=stand-in-push-id"));
    EXPECT_THAT(Noted(), testing::ElementsAre("simple", "daily_mission"));
    // The five characters are the escaped quotes and the colon between key and value. A match
    // looks like Friday, 31 May 2030 22:00:00.
    EXPECT_THAT(Files::Read(Services::CallRecord::File()).value(),
                testing::ContainsRegex("send_after.{5}[A-Za-z]+day, [0-9]{2} [A-Za-z]+ [0-9]{4} [0-9:]{8}"));
}

}  // namespace

}  // namespace Vrumble
