#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

/// The game's own files. Everything raises IoError when the disk does.
namespace Files {

/// `$XDG_DATA_HOME/vrumble`, or `~/.local/share/vrumble`; made on first use.
const std::filesystem::path& DataFolder();
/// Tests keep their files apart.
void SetDataFolder(std::filesystem::path folder);

/// The whole content, or nothing when there is no such file. A byte-order mark is left out.
std::optional<std::string> Read(const std::filesystem::path& file);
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
