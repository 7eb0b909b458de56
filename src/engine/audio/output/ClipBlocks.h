#pragma once

#include <AL/al.h>

#include <memory>
#include <vector>

#include "engine/audio/output/VorbisStream.h"

namespace Engine {

class AudioClip;

/// The samples of a clip as the sound driver wants them, a tenth of a second in each block. A block is unpacked when
/// it is first asked for: no frame ever waits for a whole clip, and what is heard again costs nothing.
class ClipBlocks {
public:
    /// All voices that play the clip share them.
    static std::shared_ptr<ClipBlocks> Of(AudioClip& clip);
    /// To be called whenever a device is left: blocks are gone with the one that they were unpacked for.
    static void BeginAnew() { ++currentDevice; }

    explicit ClipBlocks(const AudioClip& clip);
    ~ClipBlocks();
    ClipBlocks(const ClipBlocks&) = delete;
    ClipBlocks& operator=(const ClipBlocks&) = delete;

    static constexpr double BlockSeconds = 0.1;

    int Count() const { return static_cast<int>(blocks.size()); }
    bool IsReady(int index) const { return blocks[index] != 0; }
    ALuint Get(int index);

    int SampleRate() const { return sampleRate; }
    int FramesPerBlock() const { return framesPerBlock; }
    bool IsStereo() const { return isStereo; }

private:
    bool AreGone() const { return device != currentDevice; }

    static inline int currentDevice = 0;  ///< counts them
    const int device = currentDevice;
    VorbisStream stream;
    int sampleRate;
    int framesPerBlock;
    bool isStereo;
    std::vector<ALuint> blocks;  ///< 0 until it is unpacked
};

}  // namespace Engine
