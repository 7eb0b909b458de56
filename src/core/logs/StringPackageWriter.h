#pragma once

#include <cstddef>
#include <filesystem>
#include <string>
#include <string_view>

#include "core/Vrumble.h"

namespace Vrumble {

/// Gathers lines in memory and appends them to a file in one go.
class StringPackageWriter {
public:
    /// When so many characters wait, line ends not counted, they are written without being asked for.
    static constexpr std::size_t TotalSizeThreshold = 32767;

    explicit StringPackageWriter(std::filesystem::path file) : file(std::move(file)) {}

    const std::filesystem::path& File() const { return file; }
    bool AddInternalInfoToFile() const { return addInternalInfoToFile; }
    /// Whether each package ends with a line about itself.
    void SetAddInternalInfoToFile(bool value) { addInternalInfoToFile = value; }

    void Add(std::string_view line);
    bool IsFullFill() const { return package.size() - lineCount >= TotalSizeThreshold; }
    /// The source says who asked. When the disk refuses, the lines wait for the next time.
    void Write(std::string_view source);

private:
    std::filesystem::path file;
    std::string package;  ///< every line with its end
    std::size_t lineCount = 0;
    bool addInternalInfoToFile = true;
};

}  // namespace Vrumble
