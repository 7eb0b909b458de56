#pragma once

#include <vector>

#include "core/storage/JsonSaveLoadable.h"
#include "engine/events/Event.h"
#include "engine/platform/Device.h"

namespace Vrumble {

/// The player's own choices, kept in "Settings.json". Setting another value saves at once and raises the notice that
/// belongs to it; setting the same value does nothing.
class Settings : public JsonSaveLoadable<Settings> {
    DECLARE_RECORD(Settings)

public:
    static bool AllowMusic() { return Current().allowMusic; }
    static void SetAllowMusic(bool value);
    static bool AllowSound() { return Current().allowSound; }
    static void SetAllowSound(bool value);
    /// Whether neither music nor sound is allowed.
    static bool MuteAudio() { return !AllowMusic() && !AllowSound(); }
    /// Saves and raises the notice once more at the end, also when nothing changed.
    static void SetMuteAudio(bool value);
    static Event<>& SoundSettingsChanged();

    static bool AllowCollisionAler() { return Current().allowCollisionAlert; }
    static void SetAllowCollisionAler(bool value);
    static Event<>& CollisionAlertSettingsChanged();

    static SystemLanguage Language() { return Current().language; }
    static void SetLanguage(SystemLanguage newLanguage);
    static Event<SystemLanguage>& LanguageChanged();

    /// The languages that a player may choose from.
    static const std::vector<SystemLanguage>& SupportedLanguages() { return Supported(); }
    static const std::vector<SystemLanguage>& DefaultSupportedLanguages();
    /// Takes away the languages that the texts don't have.
    static void ActualizeLoadedLanguages(const std::vector<SystemLanguage>& languages);

private:
    static Settings& Current();
    static std::vector<SystemLanguage>& Supported();
    static void ChangeSound(bool Settings::*choice, bool value);

    bool allowMusic = true;
    bool allowSound = true;
    bool allowCollisionAlert = true;
    SystemLanguage language = Device::Current().language;
};

}  // namespace Vrumble
