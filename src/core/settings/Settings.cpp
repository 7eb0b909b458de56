/*
 * Holds the player's choices in one lazily loaded object and announces changes to them. Each
 * setter compares with the stored value, writes the field, saves and then raises its event, in
 * that order, because listeners read the settings back rather than getting them all passed along.
 * The list of languages on offer is separate from the saved choices: it starts as a copy of the
 * defaults and can only shrink.
 */
#include "core/settings/Settings.h"

#include <algorithm>

#include "core/storage/SaveLoader.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

DEFINE_TYPE(Settings, FIELDS(allowMusic, allowSound, allowCollisionAlert, language))

Settings& Settings::Current() {
    static FirstUse<Settings> current;
    return current.Get([](Settings& settings) { SaveLoader::TryLoad(settings); });
}

void Settings::SetAllowMusic(bool value) {
    ChangeSound(&Settings::allowMusic, value);
}

void Settings::SetAllowSound(bool value) {
    ChangeSound(&Settings::allowSound, value);
}

// The member pointer lets music and sound share one path and one event. The field is written
// before the event is raised, since listeners ask AllowMusic and AllowSound for the new state.
void Settings::ChangeSound(bool Settings::*choice, bool value) {
    if (Current().*choice == value) return;
    Current().*choice = value;
    SaveLoader::Save(Current());
    SoundSettingsChanged().Raise();
}

// Muting while both are allowed raises the event three times: after music, after sound and at the
// end. At the first, sound still counts as allowed, so listeners must bear repeats and a half-done
// state. Unmuting allows both, whatever the mix was before.
void Settings::SetMuteAudio(bool value) {
    SetAllowMusic(!value);
    SetAllowSound(!value);
    SaveLoader::Save(Current());
    SoundSettingsChanged().Raise();
}

Event<>& Settings::SoundSettingsChanged() {
    static FirstUse<Event<>> changed;
    return changed;
}

void Settings::SetAllowCollisionAler(bool value) {
    if (AllowCollisionAler() == value) return;
    Current().allowCollisionAlert = value;
    SaveLoader::Save(Current());
    CollisionAlertSettingsChanged().Raise();
}

Event<>& Settings::CollisionAlertSettingsChanged() {
    static FirstUse<Event<>> changed;
    return changed;
}

void Settings::SetLanguage(SystemLanguage newLanguage) {
    if (Language() == newLanguage) return;
    Current().language = newLanguage;
    SaveLoader::Save(Current());
    LanguageChanged().Raise(newLanguage);
}

Event<SystemLanguage>& Settings::LanguageChanged() {
    static FirstUse<Event<SystemLanguage>> changed;
    return changed;
}

const std::vector<SystemLanguage>& Settings::DefaultSupportedLanguages() {
    using enum SystemLanguage;
    static FirstUse<const std::vector<SystemLanguage>> languages(
        std::vector<SystemLanguage>{English, Russian, German, French, Spanish, Italian, Portuguese, Korean, Japanese});
    return languages;
}

// A changeable copy, so that removing languages leaves the defaults as they are.
std::vector<SystemLanguage>& Settings::Supported() {
    static FirstUse<std::vector<SystemLanguage>> languages(DefaultSupportedLanguages());
    return languages;
}

// Calls add up, because nothing is ever put back: after one with English and German and another
// with English and French, only English is left. An empty argument empties the list. The language
// already chosen is not touched.
void Settings::ActualizeLoadedLanguages(const std::vector<SystemLanguage>& languages) {
    std::erase_if(Supported(), [&](SystemLanguage language) {
        return std::find(languages.begin(), languages.end(), language) == languages.end();
    });
}

}  // namespace Vrumble
