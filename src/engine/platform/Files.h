#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// The game's own files. Everything raises IoError when the disk does.
namespace Files {

/// The player's progress and logs: `$XDG_DATA_HOME/vrumble`, or `~/.local/share/vrumble`.
const std::filesystem::path& DataFolder();
/// What belongs to the device and stays when the game's data is deleted: `$XDG_CONFIG_HOME/vrumble`, or
/// `~/.config/vrumble`.
const std::filesystem::path& SettingsFolder();
/// Both folders are made when they are first asked for or set. "" brings the standard place back. Every test case
/// starts with empty folders of its own.
void SetDataFolder(std::filesystem::path folder);
void SetSettingsFolder(std::filesystem::path folder);
/// The designer's data that came with the program: the folder `resources` beside the program or further up.
const std::filesystem::path& ResourceFolder();

/// The whole content, or nothing when there is no such file. A byte-order mark is left out.
std::optional<std::string> Read(const std::filesystem::path& file);
/// Soon somebody reads it: the system fetches it from the disk meanwhile. Harmless for a missing one.
void Prepare(const std::filesystem::path& file);
/// Replaces the file whole: a reader finds the old or the new content, also after a crash. Makes missing folders.
void Write(const std::filesystem::path& file, std::string_view content);
/// Adds to the end. For logs, which may lose their last lines in a crash.
void Append(const std::filesystem::path& file, std::string_view content);
/// Moves a file that can't be parsed out of the way, beside itself under another name, and returns where to.
std::filesystem::path SetAside(const std::filesystem::path& file);

/// Whether a folder listing shows the file: false for the siblings that `Write` and `SetAside` make.
bool IsListed(const std::filesystem::path& file);

}  // namespace Files
}  // namespace Engine
