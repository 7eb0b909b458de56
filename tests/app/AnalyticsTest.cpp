/*
 * Follows analytics events from their parameters to the two services that receive them. The
 * fixture puts recorders in place of both services, and these write into one shared list, so a
 * case can check which service got an event and in what order. What goes wrong or is held back is
 * looked up in the log files under the data folder.
 */
#include <gmock/gmock.h>

#include "app/analytics/EventManager.h"
#include "app/analytics/Events.h"
#include "engine/base/Error.h"
#include "engine/platform/Files.h"
#include "engine/platform/services/Analytics.h"
#include "engine/platform/services/AppEvents.h"

using namespace Vrumble;
using testing::ElementsAre;

namespace {

using Calls = std::vector<std::string>;

// With fails set, it throws before noting anything, so a failed event leaves no entry. Through
// isStarted a case decides whether events are sent here at all.
class RecordedAppEvents : public Services::AppEvents {
public:
    explicit RecordedAppEvents(Calls& calls) : calls(calls) {}
    void Start(std::function<void()>) override {}
    bool IsStarted() override { return isStarted; }
    void Activate() override {}
    void AllowAdvertiserTracking(bool) override {}
    void SendEvent(const std::string& name, std::optional<float> sum, const Services::Values&) override {
        if (fails) throw NullReferenceError("not there");
        // The sum is cut to a whole number, so 2 appears as +2.
        calls.push_back("app " + name + (sum ? " +" + std::to_string(int(*sum)) : ""));
    }

    bool isStarted = true;
    bool fails = false;

private:
    Calls& calls;
};

// Notes names alone, with a prefix that tells its entries from those of the app events.
class RecordedAnalytics : public Services::Analytics {
public:
    explicit RecordedAnalytics(Calls& calls) : calls(calls) {}
    void Start(bool) override {}
    void SendEvent(const std::string& name, const Services::Values&) override { calls.push_back("analytics " + name); }
    void SetUserProperty(const std::string&, const Services::Value&) override {}
    void AddToUserProperty(const std::string&, double) override {}
    void UnsetUserProperty(const std::string&) override {}
    std::string DeviceId() override { return ""; }
    std::int64_t SessionId() override { return 0; }

private:
    Calls& calls;
};

class AnalyticsTest : public testing::Test {
protected:
    AnalyticsTest() {
        Services::AppEvents::SetCurrent(&appEvents);
        Services::Analytics::SetCurrent(&analytics);
    }
    // The services point at members of this object, so they are unset here, before the members go.
    ~AnalyticsTest() override {
        Services::AppEvents::SetCurrent(nullptr);
        Services::Analytics::SetCurrent(nullptr);
    }

    static std::string LogText(const std::string& name) {
        return Files::Read(Files::DataFolder() / "logs" / (name + ".log")).value_or("");
    }

    // Declared before the recorders, which keep references to it, so that it outlives them.
    Calls calls;
    RecordedAppEvents appEvents{calls};
    RecordedAnalytics analytics{calls};
};

TEST_F(AnalyticsTest, EventsCarryTheirNamesAndParameters) {
    // Some rules behind the texts: a second Subtype replaces the first, Type extends the name,
    // numbers keep at most three decimals (1.23456 becomes 1.235), and usd_rounded turns 2.5 into
    // 2. The last argument of PurchasedProduct is the number added to the keys of a further
    // product.
    const std::vector<std::pair<EventParams, std::string>> cases{
        {EVENT::USER::UPDATE("1.0", "1.1", "init"), "USER_UPDATE: [from, 1.0], [to, 1.1], [comment, init]"},
        {EVENT::LEAGUE::END(2, 15, 1, 50), "LEAGUE_END: [level, 2], [id, 15], [place, 1], [contestants, 50]"},
        {EVENT::SESSION::FIRST(), "SESSION_FIRST: "},
        {EVENT::SESSION::CUSTOM("NETWORK").Subtype("lost").Subtype("trouble"), "SESSION_NETWORK: [type, trouble]"},
        {EVENT::SESSION::FPS(1.23456), "SESSION_FPS: [value, 1.235]"},
        {EVENT::SCENE::LOADED("Game", 1.5, 0), "SCENE_LOADED: [scene_name, Game], [loading_time, 1.5], [idle_time, 0]"},
        {EVENT::UI::CLICK("play"), "UI_CLICK: [button, play]"},
        {EVENT::UI::SHOW("panel", "menu").Type("REVIVE"), "UI_SHOW_REVIVE: [element, panel], [location, menu]"},
        {EventParams("A").USD(2.5).Value(7), "A: [usd_value, 2.5], [usd_rounded, 2], [value, 7]"},
        {EventParams("B").PurchasedProduct("Car", "Bus", 1).PurchasedProduct("Fuel", "", 5, 1),
         "B: [product_type, Car], [product_subtype, Bus], [product_amount, 1], "
         "[product_type1, Fuel], [product_subtype1, ], [product_amount1, 5]"},
        {EventParams("C").Params(std::map<int, double>{{1, 0.5}, {2, 3}}), "C: [1, 0.5], [2, 3]"},
    };
    for (const auto& [event, text] : cases) EXPECT_EQ(event.ToString(), text);
}

TEST_F(AnalyticsTest, SendToBothServicesThenRunTheActions) {
    EVENT::ADS::STARTED("shop")
        .Summable(2)
        .AddLogAction([this](EventParams& event) {
            // Adds to the actions while they are being run, which must not upset the run.
            event.AddLogAction([] {});
            calls.push_back("action");
        })
        .Log();
    // The advert event has a second entry at the app service under another name, and the action
    // comes after both services.
    EXPECT_THAT(calls, ElementsAre("app ADS_STARTED +2", "analytics ADS_STARTED", "app fb_mobile_ad_click", "action"));

    calls.clear();
    // A service that hasn't started is passed over, and the other one still gets the event.
    appEvents.isStarted = false;
    EVENT::UI::OPEN("Shop").Log();
    EXPECT_THAT(calls, ElementsAre("analytics UI_OPEN"));
}

TEST_F(AnalyticsTest, AFailingServiceIsReportedOnceForEachEvent) {
    appEvents.fails = true;
    // The exception must not leave Log, and the second service is still served both times.
    for (int i = 0; i < 2; ++i) EVENT::UI::OPEN("Shop").Log();
    EXPECT_THAT(calls, ElementsAre("analytics UI_OPEN", "analytics UI_OPEN"));
    const std::string log = LogText("analytics_errors");
    const std::size_t report = log.find("UI_OPEN catched NRE. parameters:");
    ASSERT_NE(report, std::string::npos) << log;
    EXPECT_NE(log.find("[window, Shop]", report), std::string::npos);
    // The search begins one character after the start of the report, so it skips the report's own
    // name and would find a second one.
    EXPECT_EQ(log.find("UI_OPEN", report + 1), std::string::npos);
}

TEST_F(AnalyticsTest, BuildsKeepWhatIsMeantForOthers) {
    EVENT::USER::ACCESS_GRANTED("console").Log();
    EXPECT_THAT(calls, ElementsAre("app USER_ACCESS_GRANTED", "analytics USER_ACCESS_GRANTED"));
    calls.clear();
    // From here on this counts as a dev build, and the same event ends in a log file instead of
    // the services.
    PlatformConditioned::OnDevObjAppears();
    EVENT::USER::ACCESS_GRANTED("console").Log();
    EXPECT_THAT(calls, ElementsAre());
    EXPECT_THAT(LogText("purchases"),
                testing::HasSubstr("Event USER_ACCESS_GRANTED cannot be logged at current build type; target build "
                                   "type: Release, but now is dev build"));
}

}  // namespace
