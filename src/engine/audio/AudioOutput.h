#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace Engine {

/// Where the sounds go. Without an output nothing is heard, and everything else is the same.
class AudioOutput {
public:
    /// The device that the system chooses, as soon as it is there, and the next one whenever it is lost. The system's
    /// volume control shows name and icon.
    static void Open(const std::string& name, const std::filesystem::path& icon);
    /// Called at the end of the program.
    static void Close();

    /// Keeps the sounds for `Record` instead.
    static void OpenRecorder();
    /// What is heard in the coming time, left and right in turn, 44,100 of each a second. The game stands still
    /// meanwhile, so record frame by frame.
    static std::vector<float> Record(double seconds);
};

}  // namespace Engine
