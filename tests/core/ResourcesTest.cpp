/*
 * Reads the game's real resource files and fails on faults that would otherwise show only in play.
 * The general check covers the files as a whole, while the other tests look at the cells of tables
 * and at sounds that nothing names. The last test repeats the general check with the samples
 * added.
 */
#include <gmock/gmock.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <set>
#include <string>
#include <vector>

#include "Samples.h"
#include "TemporaryFolder.h"
#include "core/tables/CSVParser.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ResourceCheck.h"

/// Here and not with the engine's tests, since the files name the game's own types.
TEST(Resources, AreFreeOfFaults) {
    // Without files the check below would find no faults and pass for nothing.
    EXPECT_FALSE(Engine::Assets::Files().empty());
    EXPECT_THAT(Engine::CheckResources(), testing::IsEmpty());
}

/// The game takes a missing text for the English one, and a word among the numbers for 0.
TEST(Resources, TablesAreComplete) {
    using Vrumble::CSVParser;
    for (const std::string& file : Engine::Assets::Files()) {
        if (!file.ends_with(".csv")) continue;
        std::ifstream table(GameResources() / file);
        std::string line;
        ASSERT_TRUE(std::getline(table, line)) << file;
        // The header keeps its empty parts while the rows drop theirs, so a gap shows as a wrong
        // count: a row of three cells with one empty yields two.
        const std::size_t columns = Engine::Split(line, CSVParser::kColDivider).size();
        std::set<std::string> firstCells;
        for (int number = 2; std::getline(table, line); ++number) {
            if (Engine::IsBlank(line)) continue;
            SCOPED_TRACE(file + ", line " + std::to_string(number));
            const CSVParser::Row cells = Engine::Split(line, CSVParser::kColDivider, Engine::EmptyParts::Drop);
            EXPECT_EQ(cells.size(), columns);
            EXPECT_TRUE(firstCells.insert(cells[0]).second) << cells[0] << " is there twice";
            // Its cells hold words, so only their number and the first cells are checked.
            if (file == "CSV/Localization.csv") continue;
            for (const std::string& cell : cells)
                EXPECT_TRUE(Engine::ParseFloat(cell, CSVParser::ru)) << cell << " is no number";
        }
    }
}

TEST(Resources, EverySoundIsNamedByDataOrCode) {
    namespace fs = std::filesystem;
    std::vector<std::string> naming;  // the lines that speak of sounds
    for (const fs::path& root : {GameResources(), GameResources().parent_path() / "src"}) {
        for (const fs::path& file : fs::recursive_directory_iterator(root)) {
            // A sound that is named only in a .cpp file counts as unnamed here.
            if (file.extension() != ".json" && file.extension() != ".h") continue;
            std::ifstream text(file);
            for (std::string line; std::getline(text, line);)
                if (line.find("Sound") != line.npos || line.find("clipName") != line.npos) naming.push_back(line);
        }
    }
    const fs::path sounds = GameResources() / "Sound";
    for (fs::path file : fs::recursive_directory_iterator(sounds)) {
        if (file.extension() != ".ogg" && file.extension() != ".wav") continue;
        // Sound/UI/click.ogg becomes UI/click, the form in which data and code name it.
        const std::string name = file.replace_extension().lexically_relative(sounds).generic_string();
        const auto names = [&](const std::string& line) {
            // The closing quote keeps "click" from being found in "click2".
            return line.find("@Sound/" + name + '"') != line.npos || line.find('"' + name + '"') != line.npos;
        };
        EXPECT_TRUE(std::ranges::any_of(naming, names)) << name;
    }
}

TEST(Samples, FitTheGamesTypesAndFiles) {
    AddSamples();
    // Proves that the samples were added, or the check would only repeat the one for the game's
    // files.
    ASSERT_TRUE(Engine::Assets::Exists("Prefabs/UI/Gallery"));
    EXPECT_THAT(Engine::CheckResources(), testing::IsEmpty());
}
