#include <gmock/gmock.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

#include "Samples.h"
#include "TemporaryFolder.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ResourceCheck.h"

/// Here and not with the engine's tests, since the files name the game's own types.
TEST(Resources, AreFreeOfFaults) {
    EXPECT_FALSE(Engine::Assets::Files().empty());
    EXPECT_THAT(Engine::CheckResources(), testing::IsEmpty());
}

TEST(Resources, EverySoundIsNamedByDataOrCode) {
    namespace fs = std::filesystem;
    std::vector<std::string> naming;  // the lines that speak of sounds
    for (const fs::path& root : {GameResources(), GameResources().parent_path() / "src"}) {
        for (const fs::path& file : fs::recursive_directory_iterator(root)) {
            if (file.extension() != ".json" && file.extension() != ".h") continue;
            std::ifstream text(file);
            for (std::string line; std::getline(text, line);)
                if (line.find("Sound") != line.npos || line.find("clipName") != line.npos) naming.push_back(line);
        }
    }
    const fs::path sounds = GameResources() / "Sound";
    for (fs::path file : fs::recursive_directory_iterator(sounds)) {
        if (file.extension() != ".ogg" && file.extension() != ".wav") continue;
        const std::string name = file.replace_extension().lexically_relative(sounds).generic_string();
        const auto names = [&](const std::string& line) {
            return line.find("@Sound/" + name + '"') != line.npos || line.find('"' + name + '"') != line.npos;
        };
        EXPECT_TRUE(std::ranges::any_of(naming, names)) << name;
    }
}

TEST(Samples, FitTheGamesTypesAndFiles) {
    AddSamples();
    ASSERT_TRUE(Engine::Assets::Exists("Prefabs/UI/Gallery"));
    EXPECT_THAT(Engine::CheckResources(), testing::IsEmpty());
}
