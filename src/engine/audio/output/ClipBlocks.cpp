/*
 * Keeps the unpacked blocks of a clip with the clip itself, and replaces the whole set at the next
 * request after a device was left. Voices that still hold the old set keep it alive until they let
 * go.
 */
#include "engine/audio/output/ClipBlocks.h"

#include "engine/audio/AudioClip.h"

namespace Engine {

std::shared_ptr<ClipBlocks> ClipBlocks::Of(AudioClip& clip) {
    if (!clip.blocks || clip.blocks->AreGone()) clip.blocks = std::make_shared<ClipBlocks>(clip);
    return clip.blocks;
}

// The initializers build on each other, so the order of the members counts. The division rounds
// up: 10,000 frames in blocks of 4,410 need three.
ClipBlocks::ClipBlocks(const AudioClip& clip)
    : stream(clip.vorbis),
      sampleRate(stream.SampleRate()),
      framesPerBlock(static_cast<int>(sampleRate * BlockSeconds)),
      isStereo(stream.ChannelCount() == 2),
      blocks(std::size_t((stream.FrameCount() + framesPerBlock - 1) / framesPerBlock)) {}

ClipBlocks::~ClipBlocks() {
    if (AreGone()) return;  // others may have their names by now
    for (const ALuint block : blocks)
        if (block != 0) ::alDeleteBuffers(1, &block);
}

ALuint ClipBlocks::Get(int index) {
    ALuint& block = blocks[index];
    if (block == 0) {
        const std::vector<std::int16_t> samples = stream.Read(std::int64_t(index) * framesPerBlock, framesPerBlock);
        ::alGenBuffers(1, &block);
        ::alBufferData(block, isStereo ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
                       static_cast<ALsizei>(samples.size() * sizeof(std::int16_t)), sampleRate);
    }
    return block;
}

}  // namespace Engine
