#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// The configuration editor's own files, under names that a person typed, with ".json" or without. A name that could
/// lead out of the folder (empty, with a separator, "." or "..") raises ArgumentError.
class DocumentsSaveLoader {
public:
    static constexpr const char* CONFIG_EXT = ".json";

    static const std::filesystem::path& FolderPath();
    static std::filesystem::path ConfigFolderPath();

    static void SaveConfig(const std::string& fileName, const std::string& data);
    /// Replaces a config of the new name in one move. Raises IoError when there is none of the old name.
    static void RenameConfig(const std::string& oldName, const std::string& newName);
    static bool ConfigExists(const std::string& fileName);
    /// Names without ".json", and texts.
    static std::map<std::string, std::string> LoadAllConfigs();
    static int CurrentConfigNumber();

    /// Makes the folder when it is missing.
    static void CheckFolderExistance(const std::filesystem::path& path);
    /// The files directly in the folder, by name; makes the folder when it is missing.
    static std::vector<std::filesystem::path> GetFiles(const std::filesystem::path& path);
};

}  // namespace Vrumble
