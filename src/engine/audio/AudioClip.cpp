/*
 * Makes clips from the bytes of .ogg files, which the loader below passes to FromVorbis. The bytes
 * stay packed and shared.
 */
#include "engine/audio/AudioClip.h"

#include "engine/assets/AssetLoader.h"
#include "engine/audio/Sounds.h"
#include "engine/audio/output/VorbisStream.h"
#include "engine/base/Error.h"
#include "engine/platform/Files.h"

namespace Engine {

DEFINE_TYPE(AudioClip, BASES(Asset))

namespace {

// An unreadable file counts as empty content. Errors get the file's name in front.
Asset* ReadClip(const std::filesystem::path& file) {
    try {
        return AudioClip::FromVorbis(Files::Read(file).value_or(""));
    } catch (const DataError& error) {
        throw DataError(file.filename().string() + ": " + error.what());
    }
}

const AssetLoader oggLoader(".ogg", &TypeOf<AudioClip>, ReadClip);

}  // namespace

AudioClip* AudioClip::FromVorbis(std::string bytes) {
    auto shared = std::make_shared<const std::string>(std::move(bytes));
    // Opened before the clip is made, so that bytes it refuses leave no clip behind.
    const VorbisStream stream(shared);
    auto* clip = new AudioClip();
    // 88200 frames at 44100 a second make 2 seconds.
    clip->length = double(stream.FrameCount()) / stream.SampleRate();
    clip->vorbis = std::move(shared);
    return clip;
}

bool AudioClip::IsInUse() const {
    return Sounds::IsPlayed(*this);
}

}  // namespace Engine
