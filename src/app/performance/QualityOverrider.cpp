/*
 * Sets the quality level for the menu: a saved custom level wins, otherwise the current one is
 * raised by 1 until the scene is destroyed. The one shared subscription both brings the old level
 * back and marks that a rise is under way. Whoever sets a lasting level must therefore cancel it
 * first.
 */
#include "app/performance/QualityOverrider.h"

#include <algorithm>
#include "core/lifetime/SceneLifetimeObject.h"
#include "core/storage/CustomPrefs.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/graphics/QualityLevels.h"
#include "engine/platform/Console.h"

namespace Vrumble {
namespace {

constexpr const char* CustomLevelKey = "quality";
/// As a number the level from before the first choice, as a flag that the menu may not raise it.
constexpr const char* DefaultKey = "default_quality";

Disposable& OnDestroyQualityResetter() {
    static FirstUse<Disposable> resetter;
    return resetter;
}

}  // namespace

bool QualityOverrider::AllowOverrideQualityInMenu() {
    return !CustomPrefs::GetBool(DefaultKey);
}

void QualityOverrider::OnMainMenuLoaded() {
    if (AllowOverrideQualityInMenu()) IncreaseQuality_SceneOnly();
}

void QualityOverrider::IncreaseQuality_SceneOnly() {
    const int level = QualityLevels::Current();
    // A saved level is simply set again. There is no rise to undo, so nothing is subscribed.
    if (std::int32_t custom = 0; CustomPrefs::HasInt(CustomLevelKey, custom)) {
        QualityLevels::SetCurrent(custom);
        return Console::Log(Format("have saved custom quality level: {0} (current: {1})", custom, level));
    }
    // A second rise would take the first one for the player's own level.
    if (!OnDestroyQualityResetter().IsDisposed()) return;
    // From level 2 the scene gets 3. The 2 is captured by value, as this function has long
    // returned when the scene ends.
    QualityLevels::SetCurrent(level + 1);
    OnDestroyQualityResetter() = SceneLifetimeObject::Current().DestroyingThis().Subscribe([level] {
        CancelSceneQualityOverriding();
        QualityLevels::SetCurrent(level);
    });
    Console::Log(Format("increase garage quality from default {0} by 1 level", level));
}

void QualityOverrider::CancelSceneQualityOverriding() {
    OnDestroyQualityResetter().Dispose();
}

bool QualityOverrider::SetCustomLevel_IfDiffer(int newLevel) {
    // Cancelled even if the level turns out to be the same. After a rise from 2 to 3, a choice of
    // 3 returns false, yet the scene's end must not bring back the 2.
    CancelSceneQualityOverriding();
    // With six levels, 9 becomes 5 and -1 becomes 0. The comparison below needs the value that
    // would really be set.
    newLevel = std::clamp(newLevel, 0, QualityLevels::Count() - 1);
    if (QualityLevels::Current() == newLevel) return false;
    QualityLevels::SetCurrent(newLevel);
    return true;
}

bool QualityOverrider::TryResetDefaults() {
    std::int32_t level = 0;
    if (!CustomPrefs::HasInt(DefaultKey, level)) return false;
    QualityLevels::SetCurrent(level);
    // Without the saved level, IncreaseQuality_SceneOnly can raise the quality by 1 again.
    CustomPrefs::RemoveInt(CustomLevelKey);
    CustomPrefs::RemoveInt(DefaultKey);
    return true;
}

}  // namespace Vrumble
