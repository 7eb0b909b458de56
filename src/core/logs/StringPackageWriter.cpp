/*
 * Add fills the package and calls Write at the threshold; after a failed append the package stays
 * full, so each further Add tries again.
 */
#include "core/logs/StringPackageWriter.h"

#include "engine/platform/SpareFiles.h"

namespace Vrumble {

void StringPackageWriter::Add(std::string_view line) {
    package.append(line).push_back('\n');
    ++lineCount;
    if (IsFullFill()) Write("fullfilled");
}

void StringPackageWriter::Write(std::string_view source) {
    if (lineCount == 0) return;
    // The inner line goes into a copy, so a failed append leaves none in the package.
    std::string content = package;
    if (addInternalInfoToFile) {
        content.append("inner: released ").append(std::to_string(lineCount));
        content.append(" lines from string package (source ").append(source).append(")\n");
    }
    if (!SpareFiles::Append(file, content)) return;
    package.clear();
    lineCount = 0;
}

}  // namespace Vrumble
