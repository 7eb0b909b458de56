/*
 * Keeps a person's configurations as single files in a subfolder of the data folder. Typed names
 * pass through PathOf, which strips the ending, checks what is left and puts the ending back, so
 * "fast" and "fast.json" mean the same file. Listing goes through GetFiles, which makes the folder
 * first.
 */
#include "core/storage/DocumentsSaveLoader.h"

#include <algorithm>
#include <string_view>

#include "engine/base/Error.h"
#include "engine/platform/Files.h"

namespace Vrumble {
namespace {

namespace fs = std::filesystem;

// The set of forbidden characters is given with its length, 3, because it would otherwise end
// before the zero character.
bool IsPlainName(const std::string& name) {
    // The backslash separates folders on other devices, to which a person may carry the files.
    return !name.empty() && name != "." && name != ".." && name.find_first_of(std::string("/\\\0", 3)) == name.npos;
}

std::string WithoutExtension(std::string name) {
    const std::string_view ending = DocumentsSaveLoader::CONFIG_EXT;
    // Searches again from the start after each cut, as a cut can join a new ending: "a.js.jsonon"
    // becomes "a.json" and then "a".
    for (std::size_t at; (at = name.find(ending)) != name.npos;) name.erase(at, ending.size());
    return name;
}

fs::path PathOf(const std::string& typedName) {
    const std::string name = WithoutExtension(typedName);
    if (!IsPlainName(name)) throw ArgumentError("\"" + typedName + "\" can't be the name of a config");
    return DocumentsSaveLoader::ConfigFolderPath() / (name + DocumentsSaveLoader::CONFIG_EXT);
}

}  // namespace

const fs::path& DocumentsSaveLoader::FolderPath() {
    return Files::DataFolder();
}

fs::path DocumentsSaveLoader::ConfigFolderPath() {
    return FolderPath() / "Configs/";
}

void DocumentsSaveLoader::SaveConfig(const std::string& fileName, const std::string& data) {
    Files::Write(PathOf(fileName), data);
}

void DocumentsSaveLoader::RenameConfig(const std::string& oldName, const std::string& newName) {
    // Both names are checked before the disk is touched.
    const fs::path source = PathOf(oldName);
    const fs::path target = PathOf(newName);
    CheckFolderExistance(ConfigFolderPath());
    std::error_code failure;
    fs::rename(source, target, failure);
    if (failure) throw IoError("can't rename the config \"" + oldName + "\": " + failure.message());
}

bool DocumentsSaveLoader::ConfigExists(const std::string& fileName) {
    std::error_code unreachable;  // such as a name that is too long
    // PathOf raises for a bad name, so the check must come first; here such a name just doesn't
    // exist.
    return IsPlainName(WithoutExtension(fileName)) && fs::is_regular_file(PathOf(fileName), unreachable);
}

std::map<std::string, std::string> DocumentsSaveLoader::LoadAllConfigs() {
    std::map<std::string, std::string> configs;
    for (const fs::path& file : GetFiles(ConfigFolderPath()))
        configs[WithoutExtension(file.filename().string())] = Files::Read(file).value_or("");
    return configs;
}

int DocumentsSaveLoader::CurrentConfigNumber() {
    return int(GetFiles(ConfigFolderPath()).size());
}

void DocumentsSaveLoader::CheckFolderExistance(const fs::path& path) {
    std::error_code failure;
    // A folder that exists already is no failure.
    fs::create_directories(path, failure);
    if (failure) throw IoError("can't make the folder " + path.string() + ": " + failure.message());
}

std::vector<fs::path> DocumentsSaveLoader::GetFiles(const fs::path& path) {
    CheckFolderExistance(path);
    std::vector<fs::path> files;
    for (const fs::directory_entry& entry : fs::directory_iterator(path))
        if (entry.is_regular_file() && Files::IsListed(entry.path())) files.push_back(entry.path());
    // The directory iterator promises no order.
    std::sort(files.begin(), files.end());
    return files;
}

}  // namespace Vrumble
