/*
 * Keeps the enabled listeners in the order of their enabling; the last is the current one.
 */
#include "engine/audio/AudioListener.h"

#include <vector>

#include "engine/base/FirstUse.h"

namespace Engine {

DEFINE_TYPE(AudioListener, BASES(Component) FIELDS(volume))

namespace {

std::vector<AudioListener*>& Enabled() {
    static FirstUse<std::vector<AudioListener*>> listeners;
    return listeners;
}

}  // namespace

AudioListener* AudioListener::Current() {
    return Enabled().empty() ? nullptr : Enabled().back();
}

void AudioListener::OnEnable() {
    Enabled().push_back(this);
}

void AudioListener::OnDisable() {
    // It may stand anywhere in the list. If it was last, the one before takes over.
    std::erase(Enabled(), this);
}

}  // namespace Engine
