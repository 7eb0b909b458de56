/*
 * Loads clips from one resource folder, whose path goes before a clip's name. The list of names is
 * read off the clips, so it loads them, too.
 */
#include "core/sound/SoundLoader.h"

#include "core/settings/ResourceLoader.h"

namespace Vrumble {

AudioClip* SoundLoader::Load(const std::string& name) {
    return ResourceLoader::Load<AudioClip>(Path + name);
}

std::vector<AudioClip*> SoundLoader::GetAllClips() {
    return ResourceLoader::LoadAll<AudioClip>(Path);
}

std::vector<std::string> SoundLoader::GetAllClipNames() {
    std::vector<std::string> names;
    for (const AudioClip* clip : GetAllClips()) names.push_back(clip->Name());
    return names;
}

}  // namespace Vrumble
