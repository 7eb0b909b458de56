/*
 * Renders clips to Ogg files below the folder named first and prints the size of each. A second
 * argument keeps only the clips whose name contains it; the others are passed over before their
 * make runs.
 */
#include <filesystem>
#include <fstream>
#include <iostream>

#include "Library.h"

using namespace Synthesis;

/// Usage: make_sounds FOLDER [PART-OF-A-NAME]
int main(int count, char** arguments) {
    if (count < 2) {
        std::cerr << "usage: make_sounds FOLDER [PART-OF-A-NAME]\n";
        return 2;
    }
    const std::filesystem::path folder = arguments[1];
    const std::string wanted = count > 2 ? arguments[2] : "";
    for (const auto& group : {Vehicles(), Combat(), Powerups(), Interface(), Weather(), Music()}) {
        for (const Clip& clip : group) {
            if (clip.name.find(wanted) == std::string::npos) continue;
            const std::filesystem::path file = folder / (clip.name + ".ogg");
            // A clip's name may hold a folder, as in Music/menu, so that folder must exist first.
            std::filesystem::create_directories(file.parent_path());
            const std::string content = WriteVorbis(clip.make(), Rate, clip.quality);
            std::ofstream(file, std::ios::binary) << content;
            std::cout << clip.name << ": " << content.size() / 1024 << " KB\n";
        }
    }
}
