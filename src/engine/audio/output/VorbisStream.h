#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace Engine {

/// Reads the samples of a packed sound, from any place.
class VorbisStream {
public:
    /// Raises DataError for anything but an Ogg Vorbis file with one or two channels.
    explicit VorbisStream(std::shared_ptr<const std::string> file);
    ~VorbisStream();

    int ChannelCount() const;
    int SampleRate() const;  ///< frames a second
    /// A frame is one sample of each channel.
    std::int64_t FrameCount() const;

    /// Samples of the channels in turn. Fewer than asked for at the end, and where the file is damaged.
    std::vector<std::int16_t> Read(std::int64_t firstFrame, int frameCount);

private:
    struct State;
    std::unique_ptr<State> state;
};

}  // namespace Engine
