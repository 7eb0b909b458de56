#pragma once

#include <filesystem>
#include <string_view>

namespace Engine {

/// Writes files that the game can do without, such as logs. It returns false when the disk refuses, and never raises:
/// the console hears of it once for each file, until that can be written again.
class SpareFiles {
public:
    /// Replaces the file whole.
    static bool Write(const std::filesystem::path& file, std::string_view content);
    /// Adds to the end.
    static bool Append(const std::filesystem::path& file, std::string_view content);
};

}  // namespace Engine
