/*
 * Turns a label's text file into a flat list of asset paths. ReadLabel strips each line and looks
 * up what is left, either as a folder among all known files or as a single path. The result keeps
 * the order of the lines, and a path that two lines name stands in it twice.
 */
#include "engine/assets/Label.h"

#include <filesystem>
#include <sstream>

#include "engine/assets/Assets.h"
#include "engine/base/Error.h"

namespace Engine {
namespace {

std::string WithoutCommentAndBlanks(std::string line) {
    // Without "//", npos is larger than the size and the line stays whole. "  Icons/ // all"
    // becomes "  Icons/ ", then "  Icons/", then "Icons/"; a blank line ends empty because npos +
    // 1 is 0.
    line.resize(std::min(line.size(), line.find("//")));
    line.erase(line.find_last_not_of(" \t\r") + 1);
    return line.substr(std::min(line.size(), line.find_first_not_of(" \t")));
}

std::vector<std::string> PathsIn(const std::string& folder, const std::vector<std::string>& files) {
    std::vector<std::string> paths;
    for (const std::string& file : files) {
        if (!file.starts_with(folder) || file.find('/', folder.size()) != std::string::npos) continue;
        const std::string path = std::filesystem::path(file).replace_extension().generic_string();
        // The files come sorted, so "Lamp.json" and "Lamp.png" in a row give one path.
        if (paths.empty() || paths.back() != path) paths.push_back(path);
    }
    return paths;
}

}  // namespace

std::vector<std::string> ReadLabel(std::string_view label) {
    std::vector<std::string> paths;
    const std::string file = "Labels/" + std::string(label);
    const auto* list = Assets::Load<TextAsset>(file);
    std::istringstream lines(list ? list->text : "");
    const std::vector<std::string> files = Assets::Files();
    int number = 0;
    for (std::string line; std::getline(lines, line);) {
        // Counts empty lines too, so that the number fits the file.
        ++number;
        const std::string entry = WithoutCommentAndBlanks(line);
        if (entry.empty()) continue;
        const bool isFolder = entry.ends_with('/');
        const std::vector<std::string> found = isFolder                ? PathsIn(entry, files)
                                               : Assets::Exists(entry) ? std::vector{entry}
                                                                       : std::vector<std::string>();
        if (found.empty())
            throw DataError(file + ".txt, line " + std::to_string(number) + ": there is no '" + entry + "'");
        paths.insert(paths.end(), found.begin(), found.end());
    }
    return paths;
}

}  // namespace Engine
