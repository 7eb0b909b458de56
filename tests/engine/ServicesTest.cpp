/*
 * Checks that the default services write each call as a line of JSON to a record file, that a
 * service can be swapped for another, and that notification ids keep rising from one process to
 * the next.
 */
#include <gtest/gtest.h>
#include <sys/wait.h>
#include <unistd.h>

#include "engine/platform/Files.h"
#include "engine/platform/services/Analytics.h"
#include "engine/platform/services/AppEvents.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/platform/services/LocalNotifications.h"
#include "engine/platform/services/Vibrator.h"

using namespace Engine;
using namespace Engine::Services;

namespace {

TEST(Services, RecordEveryCallInOrder) {
    // The expected text lacks this line, so recording has to start the file afresh rather than
    // append to it.
    Files::Write(CallRecord::File(), "of an earlier run\n");
    AppEvents::Current().SendEvent("crash", 1.5f, {{"car", "Taxi \"9\""}, {"count", 3}, {"share", 0.25}});
    Vibrator::Current().Vibrate(100);
    // The byte FF can't occur in UTF-8. It is recorded as EF BF BD, the replacement character,
    // which keeps the line valid JSON.
    Analytics::Current().SendEvent("broken \xFF text", {{"first", true}});
    EXPECT_EQ(
        Files::Read(CallRecord::File()),
        R"({"call":"AppEvents.SendEvent","name":"crash","parameters":{"car":"Taxi \"9\"","count":3,"share":0.25},)"
        R"("valueToSum":1.5})"
        "\n"
        R"({"call":"Vibrator.Vibrate","milliseconds":100})"
        "\n"
        "{\"call\":\"Analytics.SendEvent\",\"name\":\"broken \xEF\xBF\xBD text\",\"parameters\":{\"first\":true}}\n");
}

TEST(Services, CanBeReplaced) {
    class Counter : public Vibrator {
    public:
        void Vibrate(std::int64_t milliseconds) override { total += milliseconds; }
        std::int64_t total = 0;
    } counter;
    Vibrator::SetCurrent(&counter);
    Vibrator::Current().Vibrate(200);
    // Null brings the default back, so the 100 that follows doesn't reach the counter. The counter
    // is a local object and must be unset before it goes.
    Vibrator::SetCurrent(nullptr);
    Vibrator::Current().Vibrate(100);
    EXPECT_EQ(counter.total, 200);
}

/// The game cancels by id what it scheduled in earlier runs; a second notice with that id would go with it.
TEST(Services, NotificationIdsDifferFromThoseOfEarlierRuns) {
    const pid_t earlierRun = ::fork();
    // The child hands its id over as exit status, which carries 8 bits, so the id has to stay
    // below 256. Zero stands for no id. _exit skips the cleanup that belongs to the parent.
    if (earlierRun == 0) ::_exit(LocalNotifications::Current().Schedule({.title = "Come back"}).value_or(0));
    int status = 0;
    ::waitpid(earlierRun, &status, 0);
    EXPECT_GT(WEXITSTATUS(status), 0);
    // An empty optional compares as less than any value, so getting no id at all fails here too.
    EXPECT_GT(LocalNotifications::Current().Schedule({.title = "Fuel is full"}), WEXITSTATUS(status));
}

}  // namespace
