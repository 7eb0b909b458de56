/*
 * Checks the include lines of the sources against a fixed order of layers, in which a file may use
 * its own layer and earlier ones. BreachesOfOrder walks a folder, asks LayerOf about each source
 * file and the headers it names, and returns the breaches as text. One test applies it to the real
 * sources, the other to a small tree with known breaches.
 */
#include <gmock/gmock.h>

#include <fstream>
#include <optional>
#include <string>
#include <vector>

#include "TemporaryFolder.h"

namespace {

namespace fs = std::filesystem;

/// The layers from the ground up. A file belongs to the longest of these paths that its own begins with.
const std::vector<std::vector<std::string>> Layers = {
    {"engine/"},
    {"core/"},
    {"app/"},
    {"ui/framework/"},
    {"vehicles/"},
    {"economy/", "vehicles/catalogue/"},
    {"scoring/"},
    {"economy/offers/"},
    {"world/"},
    {"combat/"},
    {"carlogic/"},
    {"ride/"},
    {"ui/widgets/", "ui/missions/"},
    {"ui/ride/"},
    {"ui/menu/", "ui/shop/"},
    {"ride/flow/"},
    {"legacy/"},
    {"devtools/"},
    {"app/start/", "app/notifications/", "Game.", "main."},
};

// The longest match wins wherever it stands in the list: "ride/flow/GameService.h" begins with
// "ride/" and "ride/flow/", and belongs to the second. A path that matches nothing, such as
// "vector", gives no value.
std::optional<std::size_t> LayerOf(const std::string& file) {
    std::optional<std::size_t> found;
    std::size_t longest = 0;
    for (std::size_t layer = 0; layer < Layers.size(); ++layer) {
        for (const std::string& path : Layers[layer]) {
            if (path.size() <= longest || !file.starts_with(path)) continue;
            found = layer;
            longest = path.size();
        }
    }
    return found;
}

/// One line for each file without a layer, and for each include that leads upwards or past the layers.
std::vector<std::string> BreachesOfOrder(const fs::path& sources) {
    std::vector<std::string> breaches;
    for (const fs::path& path : fs::recursive_directory_iterator(sources)) {
        if (path.extension() != ".h" && path.extension() != ".cpp") continue;
        // Relative and with forward slashes on every platform, as the paths in Layers are written.
        const std::string file = path.lexically_relative(sources).generic_string();
        const auto own = LayerOf(file);
        if (!own) breaches.push_back(file + ": in no layer");
        std::ifstream text(path);
        std::string line;
        // A file without a layer is reported once and its lines aren't read. The number also grows
        // on skipped lines, so it stays the line in the file.
        for (int number = 1; own && std::getline(text, line); ++number) {
            if (!line.starts_with("#include")) continue;
            const std::size_t open = line.find_first_of("\"<");
            if (open == std::string::npos) continue;  // a library that names its header by a macro
            const std::string included = line.substr(open + 1, line.find_first_of("\">", open + 1) - open - 1);
            // A path with ".." counts as having no layer, because its beginning doesn't tell where
            // it leads.
            const auto other = included.find("..") == std::string::npos ? LayerOf(included) : std::nullopt;
            // A header with a layer must not be in a later one, whichever way it is quoted. One
            // without a layer passes only in angle brackets, as <vector> does.
            if (other ? *other > *own : line[open] == '"')
                breaches.push_back(file + ":" + std::to_string(number) + ": " + included);
        }
    }
    return breaches;
}

TEST(FolderOrder, EveryFileIncludesOnlyItsOwnLayerAndEarlierOnes) {
    for (const std::string& breach : BreachesOfOrder(GameResources().parent_path() / "src"))
        ADD_FAILURE() << "src/" << breach;
}

TEST(FolderOrder, NamesFileAndLineOfEachBreach) {
    const TemporaryFolder folder;
    const auto write = [&](const std::string& file, const char* text) {
        fs::create_directories((folder / file).parent_path());
        std::ofstream(folder / file) << text;
    };
    write("src/ride/Fine.cpp", "#include <vector>\n#include \"ride/Fine.h\"\n#include \"app/Profile.h\"\n");
    write("src/ride/Up.cpp", "#include \"core/Log.h\"\n\n#include \"ride/flow/GameService.h\"\n");
    write("src/core/Around.h", "#include \"core/../ride/Fine.h\"\n#include <world/Map.h>\n");
    write("src/misc/Lost.h", "");
    // The order is left open, since a directory iterator promises none.
    EXPECT_THAT(
        BreachesOfOrder(folder / "src"),
        testing::UnorderedElementsAre("ride/Up.cpp:3: ride/flow/GameService.h", "core/Around.h:1: core/../ride/Fine.h",
                                      "core/Around.h:2: world/Map.h", "misc/Lost.h: in no layer"));
}

}  // namespace
