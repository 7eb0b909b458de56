#pragma once

#include <AL/al.h>

#include <memory>

#include "engine/audio/Sounds.h"
#include "engine/audio/output/ClipBlocks.h"

namespace Engine {

/// Makes one sound audible: hands its blocks to the driver, a little ahead of time. The engine alone decides where the
/// sound stands and when it ends.
class Voice {
public:
    explicit Voice(const HeardSound& sound);
    ~Voice();
    Voice(const Voice&) = delete;
    Voice& operator=(const Voice&) = delete;

    /// Called in every frame for as long as the sound is heard.
    void Follow(const HeardSound& sound);

    /// Called in every frame after the last `Follow`, until it returns true. What the driver is about to finish may
    /// ring out; what was cut off fades, or it would click.
    bool Leave();

private:
    void StartAt(double position);
    void Feed(float pitch, bool looping);
    void SetVolumeAndPlace(const HeardSound& sound);
    int BlocksAhead() const;

    std::shared_ptr<ClipBlocks> blocks;
    ALuint source = 0;  ///< 0 when the driver has no more of them; then the sound isn't heard
    int next = 0;       ///< the block to hand over next; the count of blocks after the last one
    int fadedFrames = 0;
};

}  // namespace Engine
