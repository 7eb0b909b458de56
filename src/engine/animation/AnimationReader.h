#pragma once

#include <filesystem>

namespace Engine {

class Asset;

/// Reads the files in which designers write clips and state machines. Raises DataError with file and place.
class AnimationReader {
public:
    static Asset* ReadClip(const std::filesystem::path& file);
    static Asset* ReadController(const std::filesystem::path& file);
};

}  // namespace Engine
