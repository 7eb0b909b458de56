#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"

namespace Engine {
class AudioSource;
}

/// Glides of a source from where it stands to a value, in that many seconds of real time. They end on exactly that
/// value and then call `onComplete`, which may be empty; when the source is gone meanwhile, they call it at once.
/// Disposing a glide leaves the source as it is and calls nothing.
namespace Vrumble::AudioExtensions {

Disposable LerpVolume(Handle<AudioSource> source, float value, float time, std::function<void()> onComplete = nullptr);
Disposable LerpPitch(Handle<AudioSource> source, float value, float time, std::function<void()> onComplete = nullptr);

}  // namespace Vrumble::AudioExtensions
