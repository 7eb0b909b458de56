#pragma once

#include <functional>

#include "app/profile/SessionInfo.h"
#include "core/storage/JsonSaveLoadable.h"
#include "engine/assets/Asset.h"

namespace Vrumble {

/// Who plays, and how far they are: kept in "Profile.json". Loaded on first use; a new player gets a name.
///
/// Setters save, unless they say otherwise.
class Profile : public JsonSaveLoadable<Profile> {
    DECLARE_RECORD(Profile)

public:
    /// The format of the file.
    static constexpr std::int32_t ActualApiVersion = 6;

    /// Loads the profile, unless somebody has used it before.
    static void Initialize() { Current(); }
    /// Whether there was no profile when this run began.
    static bool IsFirstSession();
    /// Counts the session and the day. Once in each run.
    static void SessionControl();
    /// Whoever changes the session record calls `OnChanged`.
    static SessionInfo& Session() { return Current().session; }
    /// Saves the profile.
    static void OnChanged();

    /// Under which servers know the player: the analytics' name for the device.
    static std::string DeviceId();

    static const std::string& Name() { return Current().name; }
    static void SetName(const std::string& name);
    static Event<>& OnNameChanged();

    // See PlayerNames.

    static bool IsValidName_Fast(const std::string& name);
    static bool IsValidName_Full(const std::string& name);
    static bool IsForbidden(const std::string& name);

    /// Index into the `AvatarsList`.
    static std::int32_t AvatarIndex() { return Current().avatarIndex; }
    static void SetAvatarIndex(std::int32_t index);
    static Event<>& OnAvatarChanged();

    // What the player chose last, by the names of the assets. Setting them doesn't save.

    static const std::string& CurrentLocation() { return Current().location; }
    static void SetCurrentLocation(const Asset& location) { Current().location = location.Name(); }
    static const std::string& CurrentGamemode() { return Current().gamemode; }
    static void SetCurrentGamemode(const Asset& mode) { Current().gamemode = mode.Name(); }

    /// The tutorial knows what the number means.
    static std::int32_t TutorialStep() { return Current().tutorialStep; }
    static void IncreaseTutorialStep();
    /// Doesn't save the profile.
    static void SetTutorialStep(std::int32_t step) { Current().tutorialStep = step; }

    static void ActualizeOfferInfo(const OfferInfo& info);
    static void OnRefuelShowed();

    static std::int32_t BonusDay() { return Session().dailyBonus.day; }
    /// Claimed until a later day than that of the last claim, so that a clock that is set back brings no bonus.
    static bool IsDailyBonusClaimed();
    static void OnDailyBonusClaimed();
    static Event<>& DailyBonusClaimed();

    // See DeveloperAccess.

    static bool HasAccess();
    static bool HasPersistentAccess();
    static void GrantSessionAccess();
    static void GrantPersistentAccess();
    static void ResetAccess();

    /// Brings what a player of an older version has up to date, given the format of the stored profile. It changes much
    /// that builds on this part of the game, so it is set from there when the program starts.
    using Updater = std::function<void(std::int32_t apiVersion)>;
    static void SetUpdater(Updater updater);

    /// Raises DataError for a format that never existed.
    Profile GetLoadedData(const std::string& savedData) const override;

private:
    static Profile& Current();

    void Load();
    void NoteAppVersion();

    std::string name;
    std::int32_t avatarIndex = 0;
    std::string version;          ///< of the app that used the profile last
    std::int32_t apiVersion = 0;  ///< of the file's format
    std::string location;
    std::string gamemode;
    std::int32_t tutorialStep = 0;
    SessionInfo session;
};

}  // namespace Vrumble
