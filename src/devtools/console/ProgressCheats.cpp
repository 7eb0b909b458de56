/*
 * Carries out the commands that change the player's progress: resets, cars, wealth, score,
 * missions, skipped days and the start powerup. A reset usually takes two steps: ResetAllProgress
 * keeps the request in resetToConfirm, then ConfirmPrevious runs it or CancelPrevious drops it.
 * Resets and skipped days end in QuitApp, and a reset wipes the progress a second time during the
 * exit.
 */
#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstdint>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "app/profile/OfferInfo.h"
#include "app/profile/Profile.h"
#include "app/profile/SessionInfo.h"
#include "combat/powerups/Powerup.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/SaveLoader.h"
#include "core/values/EnumerationEx.h"
#include "devtools/console/Cheat.h"
#include "devtools/console/CheatWrappers.h"
#include "economy/garage/Garage.h"
#include "economy/kinds/WealthType.h"
#include "economy/rewards/WealthReward.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/base/NumberText.h"
#include "engine/base/Text.h"
#include "engine/time/DateTime.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/catalogue/VehicleCatalogue.h"

namespace Vrumble {

namespace {

// LockCar leaves this one out when it is told "all".
constexpr const char* StarterCar = "Juggernaut";
/// Dates that are moved further leave the calendar.
constexpr double MostSkippedDays = 36'500;

/// The reset that waits for "confirm", with the arguments that it was asked with.
std::optional<CheatArgs> resetToConfirm;

/// Returns how many files there were.
int WipeProgress(const CheatArgs& args) {
    int deleted = 0;
    for (const char* file : {"Profile.json", "Score.json", "Wealth.json", "MissionUserData.json", "QuestData.json"})
        deleted += SaveLoader::TryDelete(file);
    // The clearing must come before the loop, or it would erase the flags that the arguments set.
    CustomPrefs::ExceptiveClear({"abconfig_disable", "access"});
    for (const std::string& arg : args) {
        // An argument of the form key:flag becomes a stored flag: "dev:true" has its colon at 3,
        // so "dev" is set to true. Words without a colon or a key, and those with an unknown flag,
        // such as "confirm" or "dev:maybe", are passed over.
        const std::size_t colon = arg.find(':');
        if (colon == 0 || colon == std::string::npos) continue;
        if (bool value = false; CheatWrappers::TryParseToBool(arg.substr(colon + 1), value))
            CustomPrefs::SetBool(arg.substr(0, colon), value);
    }
    return deleted;
}

std::string ResetAndQuit(const CheatArgs& args) {
    const int deleted = WipeProgress(args);
    // What is still in memory is saved once more on the way out.
    CheatWrappers::QuitApp([args] { WipeProgress(args); });
    return Format("deleted {0} files. wait for sec...", deleted);
}

bool IsPlayableCar(const std::string& name) {
    return VehicleCatalogue::PlayableVehicles().contains(name);
}

std::string CarNotFound(const std::string& name) {
    return "error 404: car " + name + " not found";
}

std::string OpenAllCars() {
    int opened = 0;
    for (const auto& [name, asset] : VehicleCatalogue::PlayableVehicles()) {
        // Cars that are open already are skipped, so the reply counts just the new ones.
        if (Garage::IsCarOpened(name)) continue;
        Garage::OpenCar(name);
        ++opened;
    }
    return opened > 0 ? Format("opened {0} cars", opened) : "you're already have all cars";
}

// Gives nothing for a missing argument, for unreadable text and for an infinity or NaN. Callers
// depend on that: a NaN would pass the comparison with MostSkippedDays, which is false for it, and
// clamp can't hold it in a range.
std::optional<double> FiniteArgument(const CheatArgs& args, std::size_t index) {
    const auto number = index < args.size() ? ParseDouble(args[index]) : std::nullopt;
    return number && std::isfinite(*number) ? number : std::nullopt;
}

}  // namespace

std::string CheatWrappers::ConfirmPrevious(const CheatArgs&) {
    return resetToConfirm ? ResetAndQuit(*resetToConfirm) : "you have nothing to confirm";
}

std::string CheatWrappers::CancelPrevious(const CheatArgs&) {
    // The exchange empties the request and returns the former one, so a second "cancel" finds
    // nothing.
    return std::exchange(resetToConfirm, std::nullopt) ? "successfuly canceled" : "you have nothing to cancel";
}

std::string CheatWrappers::ResetAllProgress(const CheatArgs& args) {
    // "resetall confirm" runs at once. Without that word the request replaces an earlier one, so
    // "confirm" acts on the last reset that was asked for.
    if (HasConfirmArgument(args)) return ResetAndQuit(args);
    resetToConfirm = args;
    return "надеюсь, ты знаешь, что делаешь.\nвведи ~/confirm для подтверждения.";
}

std::string CheatWrappers::ResetAndDisableABConfig(const CheatArgs&) {
    // The typed arguments are ignored and replaced by this flag, so a "confirm" on the same line
    // has no effect and the second step is still needed.
    return ResetAllProgress({"abconfig_disable:true"});
}

std::string CheatWrappers::ResetAndSetDevStatus(const CheatArgs&) {
    return ResetAllProgress({"dev:true"});
}

std::string CheatWrappers::OpenCar(const CheatArgs& args) {
    if (args[0] == "all") return OpenAllCars();
    std::string opened, owned, unknown;
    // Each word goes to one of three lists, so an unknown name doesn't stop the others from being
    // opened. "juggernaut" is looked up as "Juggernaut". The first list is shown even when it is
    // empty.
    for (const std::string& word : args) {
        const std::string name = AsCarName(word), entry = " " + name + ",";
        if (!IsPlayableCar(name)) {
            unknown += entry;
        } else if (Garage::IsCarOpened(name)) {
            owned += entry;
        } else {
            Garage::OpenCar(name);
            opened += entry;
        }
    }
    return "разблокировано:" + opened + (owned.empty() ? "" : "\nуже открыто:" + owned) +
           (unknown.empty() ? "" : "\nnot found:" + unknown);
}

std::string CheatWrappers::LockCar(const CheatArgs& args) {
    if (args[0] == "all") {
        // The names are gathered first and locked in one call, so the garage isn't changed while
        // its cars are being walked through.
        std::vector<std::string> names;
        for (const auto& [name, info] : Wealth::Total().GetGarage().Cars())
            if (name != StarterCar) names.push_back(name);
        Garage::LockCars(names);
        return Format("закрыты все тачки, кроме {0}", StarterCar);
    }
    const std::string name = AsCarName(args[0]);
    if (!IsPlayableCar(name)) return CarNotFound(name);
    Garage::SetLockStatus(name);
    return name + " заблокирован(а)";
}

std::string CheatWrappers::SetCarLevel(const CheatArgs& args) {
    const std::string name = AsCarName(args[0]);
    if (!IsPlayableCar(name)) return CarNotFound(name);
    // The level stays within 1 to 10: "25" becomes 10, and text that is no number counts as 0 and
    // is raised to 1.
    const int level = std::clamp(ParseInteger<int>(args[1]).value_or(0), 1, 10);
    Garage::SetLevel(name, level);
    return Format("{0} now is {1} level", name, level);
}

std::string CheatWrappers::Wealth(const CheatArgs& args) {
    WealthType* type = EnumerationEx::FirstMatchOrNull(WealthType::All(), args[0]);
    if (!type) return "wealth type '" + args[0] + "' not found";
    // An amount that can't be read counts as 0, and the reply then shows that 0.
    const std::uint32_t amount = ParseInteger<std::uint32_t>(args[1]).value_or(0);
    WealthReward::FromType(type, amount)->Gain();
    // Before "::" the language looks for types and namespaces only, so Wealth means the class here
    // and not this function of the same name.
    Wealth::SaveTotal();
    return Format("gained {0} of {1}", amount, type->FullName());
}

std::string CheatWrappers::Score(const CheatArgs& args) {
    const auto* type = EnumerationEx::FirstMatchOrNull_Slowest(ScoreSystem::ScoreType::All(), args[0]);
    if (!type) return "score type '" + args[0] + "' not found";
    const std::uint32_t amount = ParseInteger<std::uint32_t>(args[1]).value_or(0);
    // The result decides the wording of the reply; the amount is named in both cases.
    const bool isCounted = ScoreSystem::Score::DevOnlyAchieve(*type, amount);
    return Format("{0} {1} by {2}", isCounted ? "increased" : "can't increase", type->FullName(), amount);
}

std::string CheatWrappers::MissionManage(const CheatArgs& args) {
    // Missions are numbered from 1 in the console and from 0 in the controller: "mission set 3"
    // assigns 2. A missing or unreadable number becomes 0 and assigns nothing.
    const int number = args.size() > 1 ? ParseInteger<int>(args[1]).value_or(0) : 0;
    if (number > 0) MissionController::DevOnlyAssign(number - 1);
    if (args[0] == "set") return number > 0 ? Format("assigned mission {0}", number) : "";
    if (args[0] != "complete") return "not found mission option '" + args[0] + "'";
    // The level is read before the completion, which may change the current mission.
    const int level = MissionController::CurrentMission().Level();
    MissionController::DevOnlyComplete();
    return Format("completed mission {0}", level);
}

std::string CheatWrappers::SkipSessionDay(const CheatArgs& args) {
    // Without a readable number one day is skipped. A negative one is accepted, and the limit
    // holds for both directions.
    const double days = FiniteArgument(args, 0).value_or(1);
    if (std::abs(days) > MostSkippedDays) throw OutOfRangeError("days", "too many days");
    const TimeSpan skipped = TimeSpan::FromDays(days);
    const DateTime now = DateTime::Now();
    // The clock can't be moved, so stored dates are moved towards it. A date 30 hours ahead is 6
    // hours ahead after one skipped day, while one that has passed stays as it is.
    const auto bringNearer = [&](std::int64_t& ticks) {
        if (ticks > now.ticks) ticks -= skipped.ticks;
    };

    SessionInfo& session = Profile::Session();
    session.SetLastSession(now - skipped);
    bringNearer(session.dailyBonus.lastClaim);
    for (OfferData* slot : {&session.actualOffer.firstOfferData, &session.actualOffer.secondOfferData}) {
        bringNearer(slot->dueTime);
        bringNearer(slot->nextShowTime);
    }
    // Called after the last field has changed and before the program is told to quit.
    Profile::OnChanged();
    QuitApp();
    return "wait for sec...";
}

std::string CheatWrappers::GainPowerup(const CheatArgs& args) {
    // "off" or "0" removes the powerup. The comparison with the lower-case form lets only words
    // without capitals through, so "Off" is tried as a powerup's name instead, and so is "on".
    if (bool isOn = false; args[0] == ToLower(args[0]) && TryParseToBool(args[0], isOn) && !isOn) {
        Powerup::SetStartPowerup(nullptr);
        return "removed start powerup";
    }
    for (const std::string& name : Powerup::GetTypeNames()) {
        // A name fits as it is written or wholly in small letters: for a type called Abc, "Abc"
        // and "abc" fit, but "ABC" doesn't.
        if (name != args[0] && ToLower(name) != args[0]) continue;
        Powerup::ActivateOptions options("start");
        // The seconds are held between 0 and 1,000,000, so -5 gives 0. Without a readable number
        // the options keep their own duration.
        if (const auto seconds = FiniteArgument(args, 1)) options.duration = float(std::clamp(*seconds, 0.0, 1e6));
        Powerup::SetStartPowerup(Powerup::Create(name), options);
        return "'" + name + "' assigned as start powerup";
    }
    return "not found powerup '" + args[0] + "'";
}

}  // namespace Vrumble
