/*
 * Passes a write or an append on to Files and turns whatever that throws into false. Both go
 * through one helper, which remembers the refused files.
 */
#include "engine/platform/SpareFiles.h"

#include <set>

#include "engine/base/FirstUse.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"

namespace Engine {
namespace {

bool TryWith(void (*write)(const std::filesystem::path&, std::string_view), const std::filesystem::path& file,
             std::string_view content) {
    // Shared by `Write` and `Append`: when either succeeds, the file's next failure counts as a
    // first one again, whichever call meets it.
    static FirstUse<std::set<std::filesystem::path>> refused;
    try {
        write(file, content);
        refused->erase(file);
        return true;
    } catch (...) {
        if (refused->insert(file).second) Console::Exception(std::current_exception());
        return false;
    }
}

}  // namespace

bool SpareFiles::Write(const std::filesystem::path& file, std::string_view content) {
    return TryWith(&Files::Write, file, content);
}

bool SpareFiles::Append(const std::filesystem::path& file, std::string_view content) {
    return TryWith(&Files::Append, file, content);
}

}  // namespace Engine
