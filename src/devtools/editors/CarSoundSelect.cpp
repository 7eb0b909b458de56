/*
 * Lets a developer pick an engine clip and a volume for the car being driven, and keeps them by
 * model in a JSON file. OnCreate loads the file and the clips before it listens to the controls
 * and waits for a player's car. OnPlayerAppeared then sets the sound manager and the model that
 * the handlers of the controls work with. Those handlers do nothing while Source is null, which is
 * so without a car's sound or without clips.
 */
#include "devtools/editors/CarSoundSelect.h"

#include <algorithm>
#include <utility>

#include "carlogic/cars/CarSoundManager.h"
#include "core/app/PlatformConditioned.h"
#include "core/logs/Log.h"
#include "core/settings/ResourceLoader.h"
#include "core/storage/SaveLoader.h"
#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/base/Format.h"
#include "engine/input/Input.h"
#include "engine/input/Key.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/controls/DropDown.h"
#include "engine/ui/controls/Slider.h"
#include "ride/handlers/InputCarHandler.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(CarSoundSelect, BASES(Component) FIELDS(window, dropdown, volumeSlider))

void CarSoundSelect::OnCreate() {
    Log::Main(Format("car sound select instantiated; is dev build - {0}", PlatformConditioned::IsDevBuild()));
    // Returns before anything is loaded or subscribed. The list of clips stays empty, so OnFrame
    // does nothing either.
    if (!PlatformConditioned::IsDevBuild()) return Destroy(&Owner());
    soundpackDict = SaveLoader::LoadFromJson<OrderedMap<std::string, Soundpack>>(saveDataFilename);

    std::vector<std::string> names;
    for (AudioClip* clip : ResourceLoader::LoadAll<AudioClip>(engineSoundFolder)) {
        // Both lists grow together, so an index in the drop-down is also an index into clips.
        clips.push_back(clip);
        names.push_back(clip->Name());
    }
    dropdown->SetOptions(std::move(names));
    Own(dropdown->Changed().Add([this](int) {
        if (AudioClip* clip = SelectedClip()) SetSoundAsDefault(*clip);
    }));
    Own(volumeSlider->Changed().Add([this](float value) { OnVolumeChanged(value); }));
    Own(InputCarHandler::OnPlayerAppeared().Subscribe([this](InputCarHandler& handler) { OnPlayerAppeared(handler); }));
}

void CarSoundSelect::OnFrame() {
    if (!clips.empty() && Input::WentDown(Key::Return)) SaveSoundpacks();
}

void CarSoundSelect::OnDestroy() {
    if (hasUnsavedVolume) SaveSoundpacks();
}

AudioClip* CarSoundSelect::SelectedClip() const {
    // The remainder keeps the index within the list; the check for an empty one must come first,
    // or this would divide by zero.
    return clips.empty() ? nullptr : clips[std::size_t(dropdown->Value()) % clips.size()].Get();
}

AudioSource* CarSoundSelect::Source() const {
    return soundManager && !clips.empty() ? soundManager->Source() : nullptr;
}

int CarSoundSelect::IndexOf(const std::string& clipName) const {
    const auto found = std::ranges::find(clips, clipName, [](const AudioClip* clip) { return clip->Name(); });
    return found != clips.end() ? int(found - clips.begin()) : -1;
}

void CarSoundSelect::OnPlayerAppeared(InputCarHandler& handler) {
    constexpr float QuietestVolume = 0.1f;
    soundManager = handler.GetInChildren<CarSoundManager>(true);
    model = handler.Car()->ModelName();
    AudioSource* source = Source();
    window->SetEnabled(source != nullptr);
    if (!source) return;

    // The controls tell of no value that they have already, so the pack is applied past them.
    const auto stored = soundpackDict.find(model);
    // A stored pack counts only if its clip is still there. Otherwise the index is -1, and the car
    // keeps its own clip and volume.
    if (const int index = stored != soundpackDict.end() ? IndexOf(stored->second.engine) : -1; index >= 0) {
        // Set before SetSoundAsDefault starts the clip, so it plays at the stored volume from the
        // beginning.
        if (stored->second.volume >= QuietestVolume) source->SetVolume(stored->second.volume);
        SetSoundAsDefault(*clips[index]);
    }
    // Set without notice, or the handlers would store a pack for a car whose sound nobody has
    // changed. A clip that isn't in the list shows as the first entry.
    dropdown->SetValueWithoutNotice(source->Clip() ? std::max(0, IndexOf(source->Clip()->Name())) : 0);
    volumeSlider->SetValueWithoutNotice(source->Volume());
}

void CarSoundSelect::OnVolumeChanged(float value) {
    if (!Source()) return;
    Source()->SetVolume(value);
    // This has to be asked before the next line, where the brackets add a missing model.
    const bool isNew = !soundpackDict.contains(model);
    Soundpack& pack = soundpackDict[model];
    pack.volume = value;
    hasUnsavedVolume = true;
    if (!isNew) return;
    // A new pack needs a clip's name, or it couldn't be applied the next time. SelectedClip isn't
    // null here, because Source has ruled out an empty list.
    pack.engine = SelectedClip()->Name();
    SaveSoundpacks();
}

void CarSoundSelect::SetSoundAsDefault(AudioClip& clip) {
    if (!Source()) return;
    Source()->SetClip(&clip);
    Source()->Play();
    // A model without a pack gets one with volume 0. That is below 0.1, so when it is applied
    // later only the clip changes and the car's own volume stays.
    soundpackDict[model].engine = clip.Name();
    SaveSoundpacks();
}

void CarSoundSelect::SaveSoundpacks() {
    SaveLoader::SaveJson(soundpackDict, saveDataFilename);
    hasUnsavedVolume = false;
}

}  // namespace Vrumble
