#pragma once

#include <fstream>

#include "GameTest.h"
#include "TemporaryFolder.h"
#include "engine/assets/Assets.h"
#include "world/map/MapGenerator.h"

namespace Vrumble {

/// A district whose sectors and layouts are written as designers write them.
class DistrictTest : public GameTest {
protected:
    DistrictTest() { Assets::SetRoot(resources.path); }
    /// The next case would go on with this one's ride.
    ~DistrictTest() override {
        if (MapGenerator* generator = MapGenerator::Instance()) DestroyNow(&generator->Owner());
    }

    /// All files have to be there before the first is loaded.
    void Write(const std::string& path, const std::string& json) {
        const std::filesystem::path file = resources.path / (path + ".json");
        std::filesystem::create_directories(file.parent_path());
        std::ofstream(file) << json;
    }
    /// The borders are N, E, S and W, each `-` for none, `R` for road and `B` for building.
    void WriteSector(const std::string& name, const std::string& borders, const std::string& more = "") {
        const auto border = [](char letter) { return letter == 'R' ? "Road" : letter == 'B' ? "Building" : "None"; };
        Write("Prefabs/Sectors/" + name,
              std::string(R"({"components": [{"type": "Sector", "borders": {"N_border": ")") + border(borders[0]) +
                  R"(", "E_border": ")" + border(borders[1]) + R"(", "S_border": ")" + border(borders[2]) +
                  R"(", "W_border": ")" + border(borders[3]) + "\"}" + more + "}]}");
    }

    TemporaryFolder resources;
};

}  // namespace Vrumble
