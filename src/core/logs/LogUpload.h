#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

/// Sends the logs to those who can help.
class LogUpload {
public:
    /// Packs all logs, or everything that the game has stored in full mode, and begins to send them. `callback` learns
    /// whether they arrived. What goes wrong before that is raised.
    static void CreateAndUploadZip(const std::string& message, const std::string& email,
                                   std::function<void(bool)> callback = {}, bool fullMode = false);

    /// Writes "logs.zip" in the data folder, and into the packed folder the file "info.log": what the device is, and
    /// what the player has to say. Returns the archive's path.
    static std::filesystem::path CreateZip(const std::string& message, const std::string& email,
                                           const std::filesystem::path& directoryToZip);
    /// Packs the logs into a zip archive and returns its path.
    static std::filesystem::path CreateZip(const std::string& message = "");
    /// Writes "info.log" into the folder.
    static void CreateInfoFile(const std::string& message, const std::string& email,
                               const std::filesystem::path& folder);

    /// The number that the phone's package manager has for this version. Raises where there is no such manager.
    static int GetAndroidVersionCode();
    /// What the archive is called where it arrives.
    static std::string GetPostedName();
    /// Where one of that name goes, unsigned.
    static std::string GetURL(const std::string& fileName);
};

}  // namespace Vrumble
