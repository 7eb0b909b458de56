/*
 * Takes the place of the outside services. Calls that ask for something to be done go into the
 * CallRecord, while plain questions are answered from a little state or from the device and leave
 * no line. Callbacks run before the call returns and report success, so the game's code goes on as
 * if a service had answered. The overrides are private, since callers come through the interfaces;
 * the functions at the end hand out the objects.
 */
#include <map>
#include <nlohmann/json.hpp>
#include <sstream>

#include "engine/base/FirstUse.h"
#include "engine/platform/Device.h"
#include "engine/platform/Files.h"
#include "engine/platform/Preferences.h"
#include "engine/platform/SpareFiles.h"
#include "engine/platform/services/Adverts.h"
#include "engine/platform/services/Analytics.h"
#include "engine/platform/services/AppEvents.h"
#include "engine/platform/services/Attribution.h"
#include "engine/platform/services/Browser.h"
#include "engine/platform/services/CallRecord.h"
#include "engine/platform/services/CrashReports.h"
#include "engine/platform/services/LocalNotifications.h"
#include "engine/platform/services/PerformanceTuner.h"
#include "engine/platform/services/PushNotifications.h"
#include "engine/platform/services/Reviews.h"
#include "engine/platform/services/Vibrator.h"

namespace Engine::Services {
namespace {

using CallRecord::Add;
using nlohmann::ordered_json;

// The JSON type follows the alternative that the variant holds: true stays a boolean and 5 a
// number, neither becomes text.
ordered_json Json(const Value& value) {
    return std::visit([](const auto& content) { return ordered_json(content); }, value);
}

ordered_json Json(const Values& values) {
    // Begun as an object, so that an empty list is written as {} and not as null.
    ordered_json result = ordered_json::object();
    // A name that comes twice keeps its first place and takes the last value: a=1, b=2, a=3 gives
    // {"a":3,"b":2}.
    for (const auto& [name, value] : values) result[name] = Json(value);
    return result;
}

/// Counts over all runs.
int NextNotificationId() {
    // With nothing stored `Get` gives 0, so the first id is 1. Local notices and posted ones draw
    // from this same counter, so their ids don't collide.
    const int id = Preferences::Get("LastNotificationId") + 1;
    Preferences::Set("LastNotificationId", id);
    return id;
}

class RecordedAnalytics final : public Analytics {
    void Start(bool writesOwnLog) override {
        // The start time serves as the session's id; another `Start` replaces it.
        session = DateTime::UnixNow();
        Add("Analytics.Start", {{"writesOwnLog", writesOwnLog}});
    }
    void SendEvent(const std::string& name, const Values& parameters) override {
        // The parameters stay in an object of their own. CallRecord merges the outer names into
        // its line, where a parameter named "call" would overwrite the name of the call.
        Add("Analytics.SendEvent", {{"name", name}, {"parameters", Json(parameters)}});
    }
    void SetUserProperty(const std::string& name, const Value& value) override {
        Add("Analytics.SetUserProperty", {{"name", name}, {"value", Json(value)}});
    }
    void AddToUserProperty(const std::string& name, double amount) override {
        Add("Analytics.AddToUserProperty", {{"name", name}, {"amount", amount}});
    }
    void UnsetUserProperty(const std::string& name) override { Add("Analytics.UnsetUserProperty", {{"name", name}}); }
    std::string DeviceId() override { return Device::Current().id; }
    std::int64_t SessionId() override { return session; }

    // What `SessionId` gives before `Start`.
    std::int64_t session = -1;
};

class RecordedAppEvents final : public AppEvents {
    void Start(std::function<void()> done) override {
        // Empty braces make a null JSON value, which CallRecord leaves out: the line then holds
        // the call alone.
        Add("AppEvents.Start", {});
        // Set before the callback, which may ask `IsStarted` and must hear true.
        started = true;
        // The check is needed because calling an empty std::function throws.
        if (done) done();
    }
    bool IsStarted() override { return started; }
    void Activate() override { Add("AppEvents.Activate", {}); }
    void AllowAdvertiserTracking(bool allowed) override {
        Add("AppEvents.AllowAdvertiserTracking", {{"allowed", allowed}});
    }
    void SendEvent(const std::string& name, std::optional<float> valueToSum, const Values& parameters) override {
        ordered_json arguments = {{"name", name}, {"parameters", Json(parameters)}};
        // Tests whether there is a sum, not its value: a sum of 0 is written, an absent one leaves
        // no name behind.
        if (valueToSum) arguments["valueToSum"] = *valueToSum;
        Add("AppEvents.SendEvent", arguments);
    }

    bool started = false;
};

class RecordedAttribution final : public Attribution {
    void SendEvent(const std::string& name, const Values& values) override {
        Add("Attribution.SendEvent", {{"name", name}, {"values", Json(values)}});
    }
};

class RecordedCrashReports final : public CrashReports {
    void Start(std::function<void(std::string)> started) override {
        Add("CrashReports.Start", {});
        // The empty text says that nothing is in the way.
        if (started) started("");
    }
};

/// Always has an advert ready, so that players are offered what they get for watching one.
class RecordedAdverts final : public Adverts {
    void Start() override {
        Add("Adverts.Start", {});
        // Set before the event is raised, so that a listener that asks `IsRewardedReady` at once
        // gets true.
        started = true;
        RewardedAvailabilityChanged.Raise(true);
    }
    bool IsRewardedReady() override { return started; }
    void ShowRewarded(const std::string& placement) override {
        Add("Adverts.ShowRewarded", {{"placement", placement}});
    }
    // Only recorded: `IsInterstitialReady` depends on `Start`, not on loading.
    void LoadInterstitial() override { Add("Adverts.LoadInterstitial", {}); }
    bool IsInterstitialReady() override { return started; }
    void ShowInterstitial(const std::string& placement) override {
        Add("Adverts.ShowInterstitial", {{"placement", placement}});
    }

    // Stands for both kinds of advert. Showing one doesn't reset it, so the next is ready straight
    // away.
    bool started = false;
};

// Holds the notices to come in a map and mirrors it in a file after each change. `Start` belongs
// before `Schedule` and `Cancel`: these write the map over the file, and until `Start` has read
// it, notices from earlier runs aren't in the map.
class RecordedLocalNotifications final : public LocalNotifications {
    void Start(const NotificationChannel& channel) override {
        Add("LocalNotifications.Start",
            {{"channel", channel.id}, {"name", channel.name}, {"description", channel.description}});
        started = true;
        ReadPending();
    }
    bool IsStarted() override { return started; }
    std::optional<int> Schedule(const LocalNotification& notification) override {
        const int id = NextNotificationId();
        // Only the due time is kept, as `IsPending` needs no more; the texts go into the record.
        pending[id] = notification.delivery.ticks;
        WritePending();
        Add("LocalNotifications.Schedule", {{"id", id},
                                            {"title", notification.title},
                                            {"body", notification.body},
                                            {"channel", notification.channel},
                                            {"delivery", notification.delivery.ToString()},
                                            {"smallIcon", notification.smallIcon},
                                            {"largeIcon", notification.largeIcon}});
        return id;
    }
    bool IsPending(int id) override { return pending.contains(id); }
    void Cancel(int id) override {
        // An unknown id does no harm: the map stays as it is, and the call is recorded all the
        // same.
        pending.erase(id);
        WritePending();
        Add("LocalNotifications.Cancel", {{"id", id}});
    }

    /// A device remembers what it has to show, also when the game has ended.
    static std::filesystem::path PendingFile() {
        return Files::DataFolder() / "services" / "pending-notifications.txt";
    }
    void ReadPending() {
        // The file takes the map's place, so a repeated `Start` doesn't mix old entries with those
        // read.
        pending.clear();
        std::istringstream lines(Files::Read(PendingFile()).value_or(""));
        std::int64_t delivery = 0;
        // Reads pairs until one fails to parse, which is also how the end is found; an empty text
        // gives no round. Notices whose time has passed are left out, but stay in the file until
        // the next write.
        for (int id = 0; lines >> id >> delivery;)
            if (delivery > DateTime::Now().ticks) pending[id] = delivery;
    }
    void WritePending() const {
        std::string lines;
        // One line for each notice, id first, as `ReadPending` expects: id 7 due at tick 5000
        // gives "7 5000". With none left the file becomes empty, so cancelled notices don't return
        // in the next run.
        for (const auto& [id, delivery] : pending) lines += std::to_string(id) + " " + std::to_string(delivery) + "\n";
        SpareFiles::Write(PendingFile(), lines);
    }

    bool started = false;
    std::map<int, std::int64_t> pending;  ///< when each is due, in ticks
};

class RecordedPushNotifications final : public PushNotifications {
    void Start(bool needsConsent) override { Add("PushNotifications.Start", {{"needsConsent", needsConsent}}); }
    void GiveConsent(bool given) override { Add("PushNotifications.GiveConsent", {{"given", given}}); }
    void Subscribe(bool subscribed) override { Add("PushNotifications.Subscribe", {{"subscribed", subscribed}}); }
    std::string UserId() override { return Device::Current().id; }
    // Must not be empty, since that would mean that the device isn't registered.
    std::string PushToken() override { return "stand-in"; }
    void Post(const std::string& message, std::function<void(bool, std::string)> done) override {
        Add("PushNotifications.Post", {{"message", message}});
        // The reply has the form that the interface promises, with the id as text, such as
        // {"id":"7"}.
        if (done) done(true, ordered_json({{"id", std::to_string(NextNotificationId())}}).dump());
    }
};

// Measures nothing and doesn't raise `Uploaded`, so whoever waits for that event hears nothing
// from here.
class RecordedPerformanceTuner final : public PerformanceTuner {
    std::string Start() override {
        Add("PerformanceTuner.Start", {});
        return Ok;
    }
    void SetAnnotation(const Values& annotation) override {
        Add("PerformanceTuner.SetAnnotation", {{"annotation", Json(annotation)}});
    }
};

class RecordedReviews final : public Reviews {
    void Request(std::function<void(const Answer&)> done) override {
        Add("Reviews.Request", {});
        // `errorCode` isn't named and keeps its default "NoError", so the request counts as a
        // success.
        if (done) done({.information = "stand-in"});
    }
};

class RecordedVibrator final : public Vibrator {
    void Vibrate(std::int64_t milliseconds) override { Add("Vibrator.Vibrate", {{"milliseconds", milliseconds}}); }
    void Tap(int strength) override { Add("Vibrator.Tap", {{"strength", strength}}); }
};

class RecordedBrowser final : public Browser {
    void Open(const std::string& address) override { Add("Browser.Open", {{"address", address}}); }
};

// A static in a function template exists once for each T, so every service has one object, and
// state such as `started` is common to all who ask for it.
template <class T>
T& TheOne() {
    static FirstUse<T> service;
    return service;
}

}  // namespace

// Service takes its first implementation from here, and returns to it when `SetCurrent` gets null.
// The recorded classes can't be named outside this file, so other code reaches them through these
// functions.
Analytics& Analytics::StandIn() {
    return TheOne<RecordedAnalytics>();
}
AppEvents& AppEvents::StandIn() {
    return TheOne<RecordedAppEvents>();
}
Attribution& Attribution::StandIn() {
    return TheOne<RecordedAttribution>();
}
CrashReports& CrashReports::StandIn() {
    return TheOne<RecordedCrashReports>();
}
Adverts& Adverts::StandIn() {
    return TheOne<RecordedAdverts>();
}
LocalNotifications& LocalNotifications::StandIn() {
    return TheOne<RecordedLocalNotifications>();
}
PushNotifications& PushNotifications::StandIn() {
    return TheOne<RecordedPushNotifications>();
}
PerformanceTuner& PerformanceTuner::StandIn() {
    return TheOne<RecordedPerformanceTuner>();
}
Reviews& Reviews::StandIn() {
    return TheOne<RecordedReviews>();
}
Vibrator& Vibrator::StandIn() {
    return TheOne<RecordedVibrator>();
}
Browser& Browser::StandIn() {
    return TheOne<RecordedBrowser>();
}

}  // namespace Engine::Services
