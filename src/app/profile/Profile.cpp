/*
 * Keeps the one profile of the run, loads it on first use and writes it back after changes. Static
 * methods reach it through `Current`, whose first call runs `Load`: read the file, repair its
 * dates, update an old format, then name a new player and save. Setters that raise an event change
 * the field and save before they raise it, so listeners find the new value in place. Checks of
 * names and developer access are passed on to their own modules.
 */
#include "app/profile/Profile.h"

#include <algorithm>

#include "app/analytics/Events.h"
#include "app/profile/DeveloperAccess.h"
#include "app/profile/PlayedDay.h"
#include "app/profile/PlayerNames.h"
#include "core/logs/Log.h"
#include "core/storage/SaveBatch.h"
#include "core/storage/SaveLoader.h"
#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Text.h"
#include "engine/platform/Application.h"
#include "engine/platform/Device.h"
#include "engine/platform/services/Analytics.h"

namespace Vrumble {
namespace {

// Set once by `Load` and left alone by later saves, so it still tells how the run began after a
// new player's file has been written.
bool prevHasProfile = false;

// Empty until `SetUpdater` is called; `Load` then skips the update.
Profile::Updater& GetUpdater() {
    static FirstUse<Profile::Updater> updater;
    return updater;
}

}  // namespace

DEFINE_TYPE(Profile, FIELDS(name, avatarIndex, version, apiVersion, location, gamemode, tutorialStep, session))

Profile& Profile::Current() {
    static FirstUse<Profile> current;
    // `Load` comes back here through `SetName` and `OnChanged`, so the profile must already be
    // handed out while this callback runs.
    return current.Get([](Profile& profile) { profile.Load(); });
}

Profile Profile::GetLoadedData(const std::string& savedData) const {
    Profile stored = LoadJson(savedData);
    // Zero passes, as it is the default of both fields.
    if (stored.apiVersion < 0 || stored.tutorialStep < 0)
        throw DataError("the profile has a negative apiVersion or tutorialStep");
    return stored;
}

void Profile::Load() {
    const SaveBatch batch;  // what an update changes reaches the disk together with the new apiVersion
    prevHasProfile = SaveLoader::TryLoad(*this);
    if (prevHasProfile) {
        // Or no new day would begin, and no present come, before that date.
        for (std::int64_t* date : {&session.lastSession, &session.dailyBonus.lastClaim})
            if (DateTime(*date).IsFromWrongClock()) *date = 0;
        // Must come before `apiVersion` is overwritten below: a file of format 4 hands over 4, and
        // only then becomes 6.
        if (GetUpdater()) GetUpdater()(apiVersion);
        DeveloperAccess::CheckStoredPass();
    } else {
        Console::Log("Hasn't profile.json file");
    }
    // Set for new players too, so that their next start isn't taken for an update from format 0.
    apiVersion = ActualApiVersion;
    Guarded([this] {  // who can't save can still play
        // The seed is the device's id, so a profile that is lost gets the same name again as long
        // as the id stays the same.
        if (name.empty()) SetName(PlayerNames::GenerateName(HashText(Device::Current().id)));
        NoteAppVersion();
        // Saves even when name and version were up to date, because the dates, the format or the
        // updater's work may have changed.
        OnChanged();
    });
}

// Only notes the new version in memory; `Load` saves it afterwards. A new player has an empty
// version, which the event reports as "null".
void Profile::NoteAppVersion() {
    if (version == Application::Version()) return;
    EVENT::USER::UPDATE(version.empty() ? "null" : version, Application::Version(), "init").Log();
    Log::Console("log updated from " + version + " to " + Application::Version(), true);
    version = Application::Version();
}

// Has an effect only before the first use of the profile, because `Load` asks for the updater just
// once.
void Profile::SetUpdater(Updater updater) {
    GetUpdater() = std::move(updater);
}

bool Profile::IsFirstSession() {
    // The flag means nothing until `Load` has run.
    Initialize();
    return !prevHasProfile;
}

void Profile::SessionControl() {
    const SaveBatch batch;  // or a game that is killed in between would count the day again
    // Must precede `SetLastSession`: the check compares the date of the last session with today's,
    // and would find them equal if the new start were stored first.
    PlayedDay::Check();
    SessionInfo& session = Session();
    OfferInfo::Cache().OnNewSessionDidStart();
    // Never earlier: a clock that is set back and then restored would begin the same day a second time.
    session.SetLastSession(std::max(session.LastSession(), DateTime::Now()));
    ++session.sessionsCount;
    OnChanged();
}

void Profile::OnChanged() {
    SaveLoader::Save(Current());
}

std::string Profile::DeviceId() {
    return Services::Analytics::Current().DeviceId();
}

void Profile::SetName(const std::string& name) {
    Profile& profile = Current();
    if (profile.name == name) return;
    // Logged before the assignment, while the old name is still there. The name isn't validated
    // here; callers do that.
    EVENT::SESSION::PROFILE_CHANGE_NAME(profile.name, name).Log();
    profile.name = name;
    OnChanged();
    OnNameChanged().Raise();
}

Event<>& Profile::OnNameChanged() {
    static FirstUse<Event<>> changed;
    return changed;
}

bool Profile::IsValidName_Fast(const std::string& name) {
    return PlayerNames::IsValidName_Fast(name);
}
bool Profile::IsValidName_Full(const std::string& name) {
    return PlayerNames::IsValidName_Full(name);
}
bool Profile::IsForbidden(const std::string& name) {
    return PlayerNames::IsForbidden(name);
}

void Profile::SetAvatarIndex(std::int32_t index) {
    static bool alreadyChangedAvatar = false;  // players try out one after the other, and the first choice tells enough
    Profile& profile = Current();
    if (profile.avatarIndex == index) return;
    // `exchange` raises the flag and returns its former value, so one change in each run is
    // logged. Choosing the current avatar returns earlier and doesn't use this up.
    if (!std::exchange(alreadyChangedAvatar, true))
        EVENT::SESSION::PROFILE_CHANGE_AVATAR(profile.avatarIndex, index).Log();
    profile.avatarIndex = index;
    OnChanged();
    OnAvatarChanged().Raise();
}

Event<>& Profile::OnAvatarChanged() {
    static FirstUse<Event<>> changed;
    return changed;
}

void Profile::IncreaseTutorialStep() {
    ++Current().tutorialStep;
    OnChanged();
}

void Profile::ActualizeOfferInfo(const OfferInfo& info) {
    Session().actualOffer = info;
    OnChanged();
}

void Profile::OnRefuelShowed() {
    Session().OnRefuelShowed();
    OnChanged();
}

bool Profile::IsDailyBonusClaimed() {
    // Dates are compared, not hours: after a claim at 23:50 on the 10th, 23:59 gives true and
    // 00:01 on the 11th gives false. A `lastClaim` of 0 lies before any present date, so the bonus
    // is open.
    return DateTime::Now().Date() <= Session().dailyBonus.LastClaim().Date();
}

void Profile::OnDailyBonusClaimed() {
    // Logged before `OnClaim` raises the day, so the first bonus is reported as day 0.
    EVENT::SESSION::DAILY_BONUS(BonusDay()).Log();
    Session().dailyBonus.OnClaim();
    OnChanged();
    DailyBonusClaimed().Raise();
}

Event<>& Profile::DailyBonusClaimed() {
    static FirstUse<Event<>> claimed;
    return claimed;
}

bool Profile::HasAccess() {
    // Loading checks the stored pass, so the answer would come too early without it.
    Initialize();
    return DeveloperAccess::HasAccess();
}
bool Profile::HasPersistentAccess() {
    Initialize();
    return DeveloperAccess::HasPersistentAccess();
}
void Profile::GrantSessionAccess() {
    Initialize();
    DeveloperAccess::GrantSessionAccess();
}
void Profile::GrantPersistentAccess() {
    Initialize();
    // Saves only when the call returns true; access for the session alone is never saved from
    // here.
    if (DeveloperAccess::GrantPersistentAccess()) OnChanged();
}
void Profile::ResetAccess() {
    Initialize();
    if (DeveloperAccess::ResetAccess()) OnChanged();
}

}  // namespace Vrumble
