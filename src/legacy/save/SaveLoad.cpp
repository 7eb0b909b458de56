/*
 * Holds the profile and the progress in memory and mirrors each in a binary record file. The
 * component that is kept loads both at its creation; where that fails, defaults take their place
 * and are written at once. RecordOf ties fields to their names in the file, and one list serves
 * both reading and writing. Changes made through GetProfile and GetProgress reach the disk with
 * the matching save call.
 */
#include "legacy/save/SaveLoad.h"

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "legacy/KeptObject.h"
#include "legacy/save/BinaryRecord.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(SaveLoad, BASES(Component))

namespace {

constinit Handle<SaveLoad> keptSaveLoad;

// The record points into both arguments, so they have to outlive it. Names and order belong to the
// file's form: Read refuses a file that differs, so the field sound has to stay "audio" here.
BinaryRecord RecordOf(SaveLoad::Profile& profile, std::int32_t& version) {
    return {"SaveLoad+Profile",
            {{"version", &version},
             {"first", &profile.first},
             {"rateUs", &profile.rateUs},
             {"audio", &profile.sound},
             {"selectedZone", &profile.selectedZone},
             {"language", &profile.language},
             {"highscore", &profile.highscore}}};
}

BinaryRecord RecordOf(SaveLoad::Progress& progress, std::int32_t& version) {
    return {"SaveLoad+Progress",
            {{"version", &version},
             {"missionIndex", &progress.missionIndex},
             {"carIndex", &progress.carIndex},
             {"levels", &progress.levels},
             {"cars", &progress.cars},
             {"openedCars", &progress.openedCars}}};
}

// Reads into a fresh object and moves it over at the end, since a failed read may have filled some
// members; values stays as it was on false. That result has three causes: no file, an unreadable
// one, which is set aside, or one of another version, which is deleted.
template <class Values>
bool LoadRecordFile(const char* path, std::int32_t expectedVersion, Values& values) {
    const std::filesystem::path file = Files::DataFolder() / path;
    const std::optional<std::string> bytes = Files::Read(file);
    if (!bytes) return false;
    Values read;
    std::int32_t version = 0;
    try {
        RecordOf(read, version).Read(*bytes);
    } catch (const DataError& error) {
        Console::Warning(Format("{0} is set aside as {1}: {2}", path, Files::SetAside(file).string(), error.what()));
        return false;
    }
    if (version != expectedVersion) {
        std::filesystem::remove(file);
        return false;
    }
    values = std::move(read);
    return true;
}

// A failed write is reported on the console and not to the caller, so the game goes on with what
// is in memory.
template <class Values>
void SaveRecordFile(const char* path, std::int32_t version, Values& values) {
    try {
        Files::Write(Files::DataFolder() / path, RecordOf(values, version).Write("Legacy"));
    } catch (const IoError& error) {
        Console::Exception(error);
    }
}

}  // namespace

SaveLoad* SaveLoad::Instance() {
    return keptSaveLoad;
}

SaveLoad::Profile& SaveLoad::GetProfile() {
    // Belongs to no component, so the language can be read before any SaveLoad is created; it is
    // then the default.
    static FirstUse<Profile> profile;
    return profile;
}

SaveLoad::Progress& SaveLoad::GetProgress() {
    static FirstUse<Progress> progress;
    return progress;
}

void SaveLoad::OnCreate() {
    // Another component stops here, as loading again would overwrite changes that aren't saved
    // yet.
    if (!KeepSingle(*this, keptSaveLoad)) return;
    if (!LoadProfile()) {
        // A failed load leaves the old values, so they are put back before the save.
        GetProfile() = {};
        SaveProfile();
    }
    if (!LoadProgress()) {
        GetProgress() = {};
        SaveProgress();
    }
}

bool SaveLoad::LoadProfile() {
    return LoadRecordFile(profilePath, profileVersion, GetProfile());
}

bool SaveLoad::LoadProgress() {
    return LoadRecordFile(progressPath, progressVersion, GetProgress());
}

void SaveLoad::SaveProfile() {
    SaveRecordFile(profilePath, profileVersion, GetProfile());
}

void SaveLoad::SaveProgress() {
    SaveRecordFile(progressPath, progressVersion, GetProgress());
}

void SaveLoad::ResetProfile() {
    // Other fields, such as the language and the highscore, stay and are written again.
    GetProfile().sound = true;
    GetProfile().selectedZone = 0;
    SaveProfile();
}

void SaveLoad::ResetProgress() {
    Progress& progress = GetProgress();
    // Members left out of the braces get their defaults, so missionIndex, carIndex and cars start
    // over. The new object is complete before the assignment, so the two kept lists are still
    // there to be copied.
    progress = {.levels = progress.levels, .openedCars = progress.openedCars};
    SaveProgress();
}

}  // namespace Vrumble::Legacy
