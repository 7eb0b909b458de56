#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"

namespace Engine {
class AudioClip;
class AudioSource;
class Canvas;
class DropDown;
class Slider;
}  // namespace Engine

namespace Vrumble {

class CarSoundManager;
class InputCarHandler;

/// Picks the engine sound of the player's older car and its volume, and remembers both for each model.
class CarSoundSelect final : public Component {
    DECLARE_TYPE(CarSoundSelect)
public:
    static constexpr const char* engineSoundFolder = "Sound/Car Engine/";
    static constexpr const char* saveDataFilename = "config_carSounds.json";

    struct Soundpack {
        REFLECT_RECORD(Soundpack, FIELDS(volume, engine))
        float volume = 0;    ///< one below 0.1 leaves the car's own
        std::string engine;  ///< the clip's name
    };

    /// Null without clips.
    AudioClip* SelectedClip() const;
    void OnPlayerAppeared(InputCarHandler& handler);
    /// A new volume of a known model reaches the file with the next save, at the latest with the scene's end.
    void OnVolumeChanged(float value);
    void SetSoundAsDefault(AudioClip& clip);
    void SaveSoundpacks();

protected:
    void OnCreate() override;
    void OnFrame() override;
    void OnDestroy() override;

private:
    /// Null without a car that has a sound.
    AudioSource* Source() const;
    /// -1 when there is none of that name.
    int IndexOf(const std::string& clipName) const;

    Handle<Canvas> window;  ///< shown while there is a car with a sound
    Handle<DropDown> dropdown;
    Handle<Slider> volumeSlider;

    Handle<CarSoundManager> soundManager;
    std::string model;
    std::vector<Handle<AudioClip>> clips;
    OrderedMap<std::string, Soundpack> soundpackDict;
    bool hasUnsavedVolume = false;
};

}  // namespace Vrumble
