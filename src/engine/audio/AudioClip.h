#pragma once

#include <memory>
#include <string>

#include "engine/assets/Asset.h"

namespace Engine {

class ClipBlocks;

/// A sound with one or two channels. It stays packed as its file is; what plays is unpacked a moment ahead.
class AudioClip final : public Asset {
public:
    DECLARE_TYPE(AudioClip)

    /// Reads the content of an Ogg Vorbis file. Raises DataError for anything else.
    static AudioClip* FromVorbis(std::string bytes);

    /// The length in seconds, at pitch 1.
    double Length() const { return length; }
    /// True while a source plays the clip.
    bool IsInUse() const override;

private:
    friend class ClipBlocks;

    std::shared_ptr<const std::string> vorbis = std::make_shared<std::string>();
    double length = 0;
    std::shared_ptr<ClipBlocks> blocks;  ///< made when it is first heard
};

}  // namespace Engine
