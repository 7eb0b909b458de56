#pragma once

#include <functional>
#include <string>
#include <vector>

#include "VorbisWriter.h"
#include "Wave.h"

namespace Synthesis {

/// A file to make.
struct Clip {
    std::string name;  ///< from the folder of the sounds, without extension
    std::function<Channels()> make;
    float quality = 0.3f;  ///< of Vorbis
};

// What each source file knows to make.
std::vector<Clip> Vehicles();
std::vector<Clip> Combat();
std::vector<Clip> Powerups();
std::vector<Clip> Interface();
std::vector<Clip> Weather();
std::vector<Clip> Music();

}  // namespace Synthesis
