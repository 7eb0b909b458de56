/*
 * Carries out commands of the developers' console: they show test groups and quality, send logs,
 * grant access, and change build status, tests, quality, language and ads. Each handler takes the
 * words behind the command and returns its reply as text; bad input gives a reply that says so or
 * an ArgumentError. Handlers that read `args[0]` without a check rely on `Cheat::Invoke` to turn
 * away short calls, so they must be registered with a `minArgsCount` that covers those words.
 * Lasting choices go to `CustomPrefs` or to the service concerned.
 */
#include <algorithm>
#include <iterator>
#include <string>
#include <vector>

#include "app/abtests/ABSeparator.h"
#include "app/abtests/ABTestNames.h"
#include "app/abtests/AbGroup_NetworkProxy.h"
#include "app/adverts/Ads.h"
#include "app/adverts/ShowResult.h"
#include "app/analytics/Events.h"
#include "app/loading/LoadingService.h"
#include "app/performance/QualityOverrider.h"
#include "app/profile/Profile.h"
#include "core/app/PlatformConditioned.h"
#include "core/commands/GlobalCommands.h"
#include "core/localization/Localizer.h"
#include "core/logs/Log.h"
#include "core/logs/LogUpload.h"
#include "core/settings/Settings.h"
#include "core/storage/CustomPrefs.h"
#include "devtools/console/Cheat.h"
#include "devtools/console/CheatWrappers.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/base/NumberText.h"
#include "engine/base/Text.h"
#include "engine/graphics/QualityLevels.h"
#include "engine/platform/Console.h"
#include "engine/platform/PrivateSettings.h"
#include "engine/platform/SystemLanguage.h"

namespace Vrumble {

namespace {

constexpr const char* DefaultQualityKey = "default_quality";

bool HasPart(const std::string& text, const std::string& part) {
    return text.find(part) != std::string::npos;
}

// Throws instead of falling back to a number, so that a mistyped word can't pass for a choice.
int DemandInteger(const std::string& word) {
    const auto number = ParseInteger<int>(word);
    if (!number) throw ArgumentError("'" + word + "' is no whole number");
    return *number;
}

std::string SetNewQuality(int wanted) {
    // Read before the change, since both the stored default and the reply need the old level.
    const int before = QualityLevels::Current();
    if (!QualityOverrider::SetCustomLevel_IfDiffer(wanted)) return Format("current quality is already {0}", before);
    // Stored only while the preference is missing: going from 2 to 3 and then to 4 leaves 2 as the
    // default.
    if (!CustomPrefs::HasInt(DefaultQualityKey)) CustomPrefs::SetInt(DefaultQualityKey, before);
    // Saves the level now in force, not the one asked for.
    CustomPrefs::SetInt("quality", QualityLevels::Current());
    return Format("quality changed from {0} to {1}", before, QualityLevels::Current());
}

std::string SetQualityOverriding(const std::string& word) {
    bool isAllowed = false;
    CheatWrappers::TryParseToBool(word, isAllowed);
    const bool before = CustomPrefs::GetBool(DefaultQualityKey, true);
    CustomPrefs::SetBool(DefaultQualityKey, !isAllowed);
    return Format("menu quality overriding now {0} (prev: {1})", isAllowed ? "allowed" : "denied",
                  before ? "True" : "False");
}

std::string RestoreDefaultQuality() {
    // Read before the reset, so that the reply names the stored level whatever the reset does to
    // the preference.
    const int level = CustomPrefs::GetInt(DefaultQualityKey);
    if (!QualityOverrider::TryResetDefaults()) return "you have no saved any default quality level";
    // The restart is left to `Later`, so that the reply can be returned without waiting for it.
    CheatWrappers::Later(3, [] { GlobalCommands::RestartLevel().Execute(); });
    return Format("restored quality default level {0}, restarting...", level);
}

}  // namespace

std::string CheatWrappers::Info::GetAbInfo(const CheatArgs& names) {
    std::vector<std::string> lines;
    for (const auto& entry : ABSeparator::GetAllGroups()) {
        // A name counts when it is a part of the test's name, in the same case. One match is
        // enough, so several words widen the list, and no words at all show every group.
        const auto isMeant = [&](const std::string& name) { return HasPart(entry.first, name); };
        if (!names.empty() && std::ranges::none_of(names, isMeant)) continue;
        // Names are cut to their first six bytes; a shorter one stays whole.
        lines.push_back(Format("{0} in group {1} ({2})", entry.first.substr(0, 6), entry.second.Number(),
                               entry.second.IsActive() ? "active" : "inactive"));
    }
    return Join(lines, "\n");
}

std::string CheatWrappers::Info::GetQualityInfo(const CheatArgs&) {
    return Format("current quality level: {0}\nrender pipeline: ", QualityLevels::Current());
}

std::string CheatWrappers::GetInfo(const CheatArgs& args) {
    // Must come before `rest` is made, because `args.begin() + 1` would point past the end of an
    // empty list.
    if (args.empty()) throw ArgumentError("info needs a topic: ab or quality");
    const CheatArgs rest(args.begin() + 1, args.end());
    if (args[0] == "ab") return Info::GetAbInfo(rest);
    if (args[0] == "quality") return Info::GetQualityInfo(rest);
    return "not found any info for '" + args[0] + "'";
}

std::string CheatWrappers::SendFullLogs(const CheatArgs& args) {
    LogUpload::CreateAndUploadZip("отправлено командой. message:\n'" + Join(args, " ") + "'", "", {}, true);
    return "полная версия лог-файлов отправлена";
}

std::string CheatWrappers::Log_(const CheatArgs& args) {
    // A call without an option sends the logs, as "s" does. "w" and "r" both end in
    // `ReleaseStatics`.
    const std::string option = args.empty() ? "s" : args[0];
    if (option == "s") return SendFullLogs(args);
    if (option != "w" && option != "r") return "no such command for arg '" + option + "'";
    Log::ReleaseStatics();
    return "logs cache released (writed to file)";
}

std::string CheatWrappers::SwitchSceneLoadingGCMode(const CheatArgs& args) {
    const std::string word = args.empty() ? "" : ToLower(args[0]);
    // "true" switches on and "false" switches off. Any other word, or none, flips the present
    // setting: if it is on, an empty call switches it off.
    const bool isOn = word == "true" || (word != "false" && !LoadingService::EnableUnloadResources());
    LoadingService::SetEnableUnloadResources(isOn);
    return isOn ? "now GC and res_unload calls every scene load" : "GC and res_unload doesn't call every scene load";
}

std::string CheatWrappers::SetAccess(const CheatArgs& args) {
    // Access already granted ends the call before the code is compared, so this command can't turn
    // session access into a persistent one; `ResetAccess` has to come first.
    if (Profile::HasAccess())
        return Format("access already granted ({0})", Profile::HasPersistentAccess() ? "persistent" : "session");
    const Secret code = PrivateSettings::Get("DeveloperAccessCode");
    if (args[0] != code.Reveal()) return "access error";

    // The type is logged, so the code typed twice must not pass for one.
    const std::string type = args.size() > 1 && !HasPart(args[1], code.Reveal()) ? args[1] : "session";
    std::string reply = type + " access granted";
    Console::Log(reply);
    if (type == "persistent") {
        Profile::GrantPersistentAccess();
    } else {
        // Any type but "persistent" gets access for the session. The word "forever" does too, with
        // a note in the reply that no such type exists.
        Profile::GrantSessionAccess();
        if (type != "session")
            reply += "\n(access type '" + type + "' doesn't exists, granted session access instead!)";
    }
    EVENT::USER::ACCESS_GRANTED(type).Log();
    return reply;
}

std::string CheatWrappers::ResetAccess(const CheatArgs&) {
    Profile::ResetAccess();
    return "access canceled";
}

std::string CheatWrappers::SetDevStatusAndReload(const CheatArgs&) {
    // The status is set before the home level is asked for, so that the load finds it in place.
    PlatformConditioned::OnDevObjAppears();
    Later(1, [] { GlobalCommands::LoadHomeLevel().Execute(); });
    return "wait for sec...";
}

std::string CheatWrappers::SetPersistentDevStatus(const CheatArgs& args) {
    bool isDev = false;
    // `isDev` starts as false, so an unreadable word asks for release status. `doubt` then adds to
    // the reply that the word wasn't understood.
    const bool parsed = TryParseToBool(args[0], isDev);
    const std::string status = isDev ? "dev" : "release";
    const std::string doubt = parsed ? "" : Format("\n(unknown argument '{0}' parsed to 'False')", args[0]);
    // Nothing is stored when the build already has the wanted status.
    if (PlatformConditioned::IsDevBuild() == isDev) return "you are already at " + status + "-status build" + doubt;
    PlatformConditioned::SetPersistentDevStatus(isDev);
    return "build status switched to " + status + ".\nplease restart the application!" + doubt;
}

std::string CheatWrappers::DisableServerABChecking(const CheatArgs& args) {
    // The word tells whether the server's config is enabled, opposite to the handler's name:
    // "true" enables it and "false" disables it.
    bool isEnabled = false;
    const bool parsed = TryParseToBool(args[0], isEnabled);
    const bool isSoAlready = ABSeparator::IsConfigEnabled() == isEnabled;
    // The preference says "disable", so the value is turned around: "false" stores true. It is
    // left alone when the config is already in the wanted state.
    if (!isSoAlready) CustomPrefs::SetBool("abconfig_disable", !isEnabled);
    return Format("ab config from server{0} {1}{2}", isSoAlready ? " _already_" : "",
                  isEnabled ? "enabled" : "disabled",
                  parsed ? "" : " (parse error! can't parse " + args[0] + " to boolean value)");
}

std::string CheatWrappers::SetAb(const CheatArgs& args) {
    const auto& names = ABTestNames::RegisteredNames;
    // An exact name is looked for first. With tests "shop_new" and "shop", in that order, the word
    // "shop" would otherwise pick "shop_new", because the second search takes the first partial
    // match.
    auto name = std::ranges::find_if(names, [&](const char* test) { return args[0] == test; });
    if (name == std::end(names)) {
        // Accepts a part of a test's name, and also a longer word that contains the whole name.
        name = std::ranges::find_if(names,
                                    [&](const char* test) { return HasPart(test, args[0]) || HasPart(args[0], test); });
    }
    if (name == std::end(names)) return "тест '" + args[0] + "' не зарегистрирован. вы точно всё верно ввели?";

    // Both numbers are read before `ABSeparator` gets the choice, so a word that is no number
    // throws and changes nothing. Without a third word the status is 1.
    AbGroup_NetworkProxy choice;
    choice.abname = *name;
    choice.group = DemandInteger(args[1]);
    choice.status = args.size() > 2 ? DemandInteger(args[2]) : 1;
    ABSeparator::OnRecievedSingleGroupInfo(choice);
    return Format("выбрана группа {0} для теста '{1}' (статус {2})", choice.group, choice.abname, choice.status);
}

std::string CheatWrappers::Quality(const CheatArgs& args) {
    const std::string& word = args[0];
    if (word == "override" && args.size() > 1) return SetQualityOverriding(args[1]);
    // A number is the level itself and not a step, and it returns before the scene's overriding is
    // cancelled.
    if (const auto level = ParseInteger<int>(word)) return SetNewQuality(*level);

    // Comes before `Current()` is read below, so "+" and "-" count from the level in force after
    // the cancelling: from 2 they ask for 3 and 1. A word that turns out to be unknown cancels it
    // as well.
    QualityOverrider::CancelSceneQualityOverriding();
    if (word == "+" || word == "increase" || word == "up") return SetNewQuality(QualityLevels::Current() + 1);
    if (word == "-" || word == "decrease" || word == "down") return SetNewQuality(QualityLevels::Current() - 1);
    if (word == "reset" || word == "default") return RestoreDefaultQuality();
    return "unknown arg '" + word + "'";
}

std::string CheatWrappers::SetLanguage(const CheatArgs& args) {
    // Tries each language by number and compares names in small letters, so "english" and
    // "English" are the same. This relies on `Unknown` being the last number of the enum.
    for (int i = 0; i <= int(SystemLanguage::Unknown); ++i) {
        const auto language = SystemLanguage(i);
        if (ToLower(Format("{0}", language)) != ToLower(args[0])) continue;
        // A negative index means that the localizer has no such language; the setting then stays
        // as it was.
        if (Localizer::GetLanguageIndex(language) < 0)
            return Format("Language '{0}' is not supported for now!\n", language);
        Settings::SetLanguage(language);
        return "локализация обновится после перезапуска";
    }
    return "can't parse input '" + args[0] + "' to language";
}

std::string CheatWrappers::ShowAds(const CheatArgs& args) {
    const std::string placement = args.empty() ? Ads::GetMainRewardedVideoId() : args[0];
    // The result is dropped by an empty callback, so the reply tells only that the ad was asked
    // for, not whether it was shown.
    Ads::ShowRewarded(
        placement, [](ShowResult) {}, "console");
    return "rewarded ad '" + placement + "' started!";
}

}  // namespace Vrumble
