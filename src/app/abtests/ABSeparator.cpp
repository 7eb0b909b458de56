/*
 * Keeps the player's test groups in one map, read from a JSON file, and brings them up to date
 * from the server. ObservableInitialize asks for what is missing, with one request for everything
 * or one for each test, and marks the groups as initialized once the requests have ended, well or
 * not. A group from the server passes through Settle, where a hardcoded one wins, then goes to
 * SetGroup and to analytics. SetGroup changes memory alone; the handlers of the server's answers
 * save the file.
 */
#include "app/abtests/ABSeparator.h"

#include "app/abtests/ABTestNames.h"
#include "app/abtests/DefaultAbTests.h"
#include "app/online/Networker.h"
#include "app/profile/Profile.h"
#include "core/logs/Log.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/SaveLoader.h"
#include "engine/base/FirstUse.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Text.h"
#include "engine/events/Streams.h"
#include "engine/platform/services/Analytics.h"
#include "engine/time/Time.h"

namespace Vrumble {
namespace {

constexpr const char* FileName = "ABUserData.json";

/// The content of the file.
struct AbGroupDictionary {
    REFLECT_RECORD(AbGroupDictionary, FIELDS(map))
    OrderedMap<std::string, std::uint8_t> map;  ///< by the test's name
};

// Only stored goes to the file. The flag starts as false in each run, even when the file already
// holds groups.
struct Groups {
    AbGroupDictionary stored;
    bool initialized = false;
    Event<> onInitialized;
    Event<> onGroupSet;
};

Groups& Current() {
    static FirstUse<Groups> groups;
    return groups.Get([](Groups& made) { made.stored = SaveLoader::LoadFromJson<AbGroupDictionary>(FileName); });
}

void Save() {
    SaveLoader::SaveJson(Current().stored, FileName);
}

void Report(LogType type, std::string message) {
    static FirstUse<Log> log("ab_report", Log::Options::Create_8KB());
    log->AddLines(type, {std::move(message)});
}

void TellAnalytics(const std::string& property, AbGroup group) {
    Services::Analytics::Current().SetUserProperty(property, std::int64_t(group.Number()));
}

/// The group, or the fixed one that wins over it.
AbGroup Settle(const std::string& testName, AbGroup group, const char* happened) {
    AbGroup fixed;
    // fixed has a meaning only when this returns true.
    if (!DefaultAbTests::IsHardcodedGroup(testName, fixed)) return group;
    Report(LogType::Log,
           Format("{0} {1} {2} but hardcode {3} wins", testName, happened, group.Number(), int(fixed.Data())));
    return fixed;
}

void OnRecievedGroupInfo(const AbGroup_NetworkProxy& proxy) {
    // Settled first, so the map and analytics get the same group.
    const AbGroup group = Settle(proxy.TestName(), AbGroup::FromProxy(proxy), "received with val");
    ABSeparator::SetGroup(proxy.TestName(), group);
    TellAnalytics(proxy.TestName(), group);
}

void OnGroupFinished(const std::string& testName, AbGroup final) {
    final = Settle(testName, final, "finished at");
    ABSeparator::SetGroup(testName, final);
    // The suffix keeps the final group apart from the one reported while the test ran: "x" and
    // "x_finished" are two properties.
    TellAnalytics(testName + "_finished", final);
}

void OnRecievedActualInfo(const std::vector<AbGroup_NetworkProxy>& proxies) {
    for (const AbGroup_NetworkProxy& proxy : proxies) {
        AbGroup known;
        // An unknown test, or one whose activity hasn't changed, is taken as sent. The check on
        // known is reached only when HasInMap has filled it.
        if (!ABSeparator::HasInMap(proxy.TestName(), known) || known.IsActive() == proxy.IsActive()) {
            OnRecievedGroupInfo(proxy);
        } else if (known.IsActive()) {
            // The activity differs here, so a known active test means that the server has ended
            // it.
            OnGroupFinished(proxy.TestName(), AbGroup::FromProxy(proxy));
        }  // what is over doesn't begin again
    }
    // One write for the whole answer. It also carries whatever SetGroup has changed since the last
    // save.
    Save();
}

/// One request for everything: the groups of those tests, and how all others go on.
Stream<Unit> RequestConfig(const std::vector<std::string>& unregistered) {
    UrlArguments request;
    // Left out when no group is missing. The request goes out even so, because its answer also
    // tells which known tests have ended. The argument is passed apart from user_id, the one value
    // that the server's hash for abconfig covers.
    if (!unregistered.empty()) request.emplace_back("request", Join(unregistered, ","));
    return Networker::Get<std::vector<AbGroup_NetworkProxy>>(
        Networker::CombineHashedURL(Networker::ActualURL() + "abconfig", {{"user_id", Profile::DeviceId()}}, request),
        &OnRecievedActualInfo, [] { Report(LogType::Error, "AB CONFIG REQUEST FAILED"); });
}

Stream<Unit> RequestSingle(const std::string& testName) {
    // user_id comes before abname, the order in which the server joins them for its hash.
    return Networker::Get<AbGroup_NetworkProxy>(
        Networker::CombineHashedURL(Networker::ActualURL() + "abtestrequest",
                                    {{"user_id", Profile::DeviceId()}, {"abname", testName}}, {}),
        &ABSeparator::OnRecievedSingleGroupInfo,
        [testName] { Report(LogType::Error, "AB REQUEST FAILED FOR TEST NAME " + testName); });
}

Stream<Unit> RequestGroups(const std::vector<std::string>& testNames) {
    std::vector<std::string> unregistered;
    for (const std::string& name : testNames)
        if (!ABSeparator::IsTestRegistered(name)) unregistered.push_back(name);
    const bool isConfigEnabled = ABSeparator::IsConfigEnabled();
    Report(LogType::Log, Format("unregistered tests: {0};\nabconfig {1}", Join(unregistered, ", "),
                                isConfigEnabled ? "enabled" : "disabled"));
    // Asks even when every test is registered. The single requests below go out for unregistered
    // tests alone, so they don't refresh the known ones.
    if (isConfigEnabled) return RequestConfig(unregistered);
    std::vector<Stream<Unit>> requests;
    for (const std::string& name : unregistered) requests.push_back(RequestSingle(name));
    return Streams::WhenAll(std::move(requests));
}

void FinishInitialization(double seconds) {
    Report(LogType::Log, Format("{0:N3} seconds to init AB", seconds));
    // Set before the event, so a listener that calls GetGroup finds the groups initialized.
    Current().initialized = true;
    Current().onInitialized.Raise();
}

}  // namespace

Stream<Unit> ABSeparator::ObservableInitialize() {
    return ObservableInitialize({ABTestNames::ab_001_fuel_vs_interstitial, ABTestNames::ab_002_comics,
                                 ABTestNames::ab_003_aftercrash_offer, ABTestNames::ab_004_mission_complete,
                                 ABTestNames::ab_005_tutorial, ABTestNames::ab_006_timeline});
}

Stream<Unit> ABSeparator::ObservableInitialize(std::vector<std::string> testNames) {
    return Stream<Unit>([testNames = std::move(testNames)](const Observer<Unit>& observer) {
        // The time is taken at the subscription, not when the stream is made, so the reported
        // seconds cover just the requests.
        const auto finish = [observer, start = Time::RealNow()] {
            FinishInitialization(Time::RealNow() - start);
            observer.next({});
            observer.completed();
        };
        // Nothing that goes wrong with an answer may keep the game waiting.
        const auto finishAnyhow = [finish](const std::exception_ptr& failure) {
            Console::Exception(failure);
            finish();
        };
        // Single answers are ignored here, as their handlers have stored them already. Completion
        // and failure both end in finish, so the subscriber gets one value and a completion, and
        // doesn't see the error.
        return RequestGroups(testNames).Subscribe(Observer<Unit>{{}, finishAnyhow, finish});
    });
}

bool ABSeparator::IsInitialized() {
    return Current().initialized;
}

Event<>& ABSeparator::Initialized() {
    return Current().onInitialized;
}

AbGroup ABSeparator::GetGroup(const std::string& testName) {
    AbGroup group;
    if (HasInMap(testName, group)) return group;
    group = DefaultAbTests::GetGroupForTest(testName);
    // Before the initialization the default is returned but not stored. Storing it would make the
    // test count as registered, and RequestGroups would no longer ask the server for the real
    // group.
    if (IsInitialized()) {
        SetGroup(testName, group);
        // The suffix marks a group that came from the defaults because the map had none.
        TellAnalytics(testName + "_error", group);
        Report(LogType::Log,
               Format("group of ab-test '{0}' not found, so the default value '{1}' is set", testName, group));
    } else {
        Report(LogType::Error, "ERROR: access atempt to non-initialized map!");
    }
    return group;
}

void ABSeparator::SetGroup(const std::string& testName, AbGroup group) {
    // Adds the test or overwrites its group. The event is raised even when the group is the same
    // as before.
    Current().stored.map[testName] = group.Data();
    Current().onGroupSet.Raise();
}

Event<>& ABSeparator::GroupSet() {
    return Current().onGroupSet;
}

// Writes to group only when it returns true; otherwise the caller's value stays as it was.
bool ABSeparator::HasInMap(const std::string& testName, AbGroup& group) {
    const auto& map = Current().stored.map;
    const auto found = map.find(testName);
    if (found == map.end()) return false;
    group = AbGroup(found->second);
    return true;
}

bool ABSeparator::IsTestRegistered(const std::string& testName) {
    return Current().stored.map.contains(testName);
}

Stream<Unit> ABSeparator::RequestTest(const std::string& testName) {
    return IsTestRegistered(testName) ? Stream<Unit>() : RequestSingle(testName);
}

void ABSeparator::CheckExistanceInMap(const std::string& testName) {
    // Doesn't wait for the answer; the group gets into the map through OnRecievedSingleGroupInfo.
    RequestTest(testName).Subscribe().KeepForever();
}

bool ABSeparator::IsConfigEnabled() {
    return !CustomPrefs::GetBool("abconfig_disable");
}

void ABSeparator::OnRecievedSingleGroupInfo(const AbGroup_NetworkProxy& proxy) {
    OnRecievedGroupInfo(proxy);
    // A single answer has to be saved here. OnRecievedActualInfo goes through OnRecievedGroupInfo
    // for many tests, so the save isn't part of that function.
    Save();
}

std::vector<std::pair<std::string, AbGroup>> ABSeparator::GetAllGroups() {
    std::vector<std::pair<std::string, AbGroup>> groups;
    // The map holds bare bytes, so each group is built again from its byte. The list is a copy
    // that later calls of SetGroup don't change.
    for (const auto& [testName, data] : Current().stored.map) groups.emplace_back(testName, AbGroup(data));
    return groups;
}

}  // namespace Vrumble
