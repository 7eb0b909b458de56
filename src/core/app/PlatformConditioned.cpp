/*
 * Decides whether a run counts as a developer's. Build, version and saved flag are looked at once,
 * at the first use of the status; OnDevObjAppears can still turn the answer to yes later, and
 * nothing here turns it back.
 */
#include "core/app/PlatformConditioned.h"

#include "core/storage/CustomPrefs.h"
#include "engine/base/FirstUse.h"
#include "engine/platform/Application.h"

namespace Vrumble {
namespace {

struct DevStatus {
    bool devObjExists = false;
    bool persistentDevFlags = false;
};

DevStatus& Status() {
    static FirstUse<DevStatus> status;
    return status.Get([](DevStatus& status) {
        // One of the three is enough, and the saved flag is read only when the first two fail.
        status.persistentDevFlags = Application::IsDeveloperBuild() ||
                                    Application::Version().find("dev") != std::string::npos ||
                                    CustomPrefs::GetBool(PlatformConditioned::kDevKey);
    });
}

}  // namespace

bool PlatformConditioned::IsDevBuild() {
    return Status().devObjExists || Status().persistentDevFlags;
}

bool PlatformConditioned::BuildTypeMatch(BuildType type) {
    // In a developer's run Everything matches, as 3 & 1 = 1, and Release does not, as 2 & 1 = 0.
    // None matches in neither.
    return int(type) & int(IsDevBuild() ? BuildType::Dev : BuildType::Release);
}

void PlatformConditioned::OnDevObjAppears() {
    Status().devObjExists = true;
}

void PlatformConditioned::SetPersistentDevStatus(bool value) {
    Status();  // this run keeps what it started with
    CustomPrefs::SetBool(kDevKey, value);
}

}  // namespace Vrumble
