/*
 * Keeps a flag for this run and a stored pass for later ones. HasAccess looks only at the flag, so
 * a pass from an earlier run has no effect until CheckStoredPass has turned it into the flag.
 */
#include "app/profile/DeveloperAccess.h"

#include "core/storage/CustomPrefs.h"
#include "engine/base/Text.h"
#include "engine/platform/Console.h"
#include "engine/platform/Device.h"

namespace Vrumble {
namespace {

constexpr const char* PassKey = "access";

bool hasAccess = false;

}  // namespace

bool DeveloperAccess::HasAccess() {
    return hasAccess;
}

bool DeveloperAccess::HasPersistentAccess() {
    return CustomPrefs::GetString(PassKey) == Device::Current().id;
}

void DeveloperAccess::GrantSessionAccess() {
    hasAccess = true;
}

bool DeveloperAccess::GrantPersistentAccess() {
    if (HasPersistentAccess()) return false;
    CustomPrefs::SetString(PassKey, Device::Current().id);
    GrantSessionAccess();
    return true;
}

bool DeveloperAccess::ResetAccess() {
    hasAccess = false;
    // A blank pass counts as none, since a reset stores "" and doesn't remove the entry.
    if (IsBlank(CustomPrefs::GetString(PassKey))) return false;
    CustomPrefs::SetString(PassKey, "");
    return true;
}

void DeveloperAccess::CheckStoredPass() {
    // Overwrites the flag, so access granted for the session is lost if this runs after it.
    hasAccess = HasPersistentAccess();
    if (hasAccess) {
        Console::Log("profile has granted persistent access");
    } else if (!IsBlank(CustomPrefs::GetString(PassKey))) {
        CustomPrefs::RemoveString(PassKey);
    }
}

}  // namespace Vrumble
