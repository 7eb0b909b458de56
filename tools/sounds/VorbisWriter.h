#pragma once

#include <string>
#include <vector>

namespace Synthesis {

/// Samples from -1 to 1, all channels of equal length.
using Channels = std::vector<std::vector<float>>;

/// The content of an Ogg Vorbis file; the same samples give the same bytes. Quality goes from -0.1 to 1.
std::string WriteVorbis(const Channels& channels, int sampleRate, float quality);

}  // namespace Synthesis
