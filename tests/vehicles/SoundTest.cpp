/*
 * Checks the engine sound: its pitch follows the speed, its volume fades out and comes back, and
 * it plays for each car and skin in the store. The fixture puts an AudioSource and the audio
 * system on one object and hands over the preset by address, so a test can change the preset while
 * the sound is running.
 */
#include "Clips.h"
#include "DrivenCar.h"
#include "engine/audio/AudioSource.h"
#include "engine/physics/PhysicsTest.h"
#include "vehicles/catalogue/CarStore.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/sound/SimpleVehicleAudioSystem.h"

using namespace Vrumble;

namespace {

class VehicleSoundTest : public PhysicsTest {
protected:
    VehicleSoundTest() {
        preset.engineSoundPreset.audioClip = MakeClip(1);
        source->SetLooping(true);
        source->SetVolume(0.5f);
        audio->SetPresetProvider(&preset);
    }

    VehicleSoundsPreset preset;
    SceneObject* object = SceneObject::Create("car");
    AudioSource* source = object->Add<AudioSource>();
    SimpleVehicleAudioSystem* audio = object->Add<SimpleVehicleAudioSystem>();
};

}  // namespace

TEST_F(VehicleSoundTest, FollowsTheSpeed) {
    audio->ApplySpeedCoeff(1);
    EXPECT_EQ(source->Pitch(), 1) << "nothing plays yet";
    audio->Play();
    // Pitch is 1 + 0.9 * speed with speed held at 1: 0.5 gives 1.45, and 3 gives the same 1.9 as
    // 1.
    for (const auto& [speed, pitch] : {std::pair(0.f, 1.f), {0.5f, 1.45f}, {1.f, 1.9f}, {3.f, 1.9f}}) {
        audio->ApplySpeedCoeff(speed);
        EXPECT_NEAR(source->Pitch(), pitch, 1e-4) << speed;
    }
    preset.engineSoundPreset.smoothedByFramerate = true;
    Step();
    audio->ApplySpeedCoeff(0);
    // Smoothing covers 0.02 of the gap of 0.9 to the target pitch 1, so 1.9 falls to 1.882.
    EXPECT_NEAR(source->Pitch(), 1.9f - 0.9f * 0.02f, 1e-4);
}

TEST_F(VehicleSoundTest, IsHeardAgainAfterEachStop) {
    // After 0.5 s the source is still fading out, after 3 s it has stopped. Either way Play must
    // bring back the volume of 0.5 set in the fixture, not the faded one.
    for (const double pause : {0.5, 3.0}) {
        audio->Play();
        Step();
        audio->Stop();
        StepSeconds(pause);
        EXPECT_EQ(source->IsPlaying(), pause < 2);
        EXPECT_LT(source->Volume(), 0.4f);
        audio->Play();
        StepSeconds(3);
        EXPECT_TRUE(source->IsPlaying());
        EXPECT_EQ(source->Volume(), 0.5f);
    }
}

TEST_F(VehicleSoundTest, EveryCarDrivesAndSoundsInEverySkin) {
    for (const PlayableArcadeCarAsset* asset : CarStore::Current().GetAssets()) {
        for (const SkinData& data : asset->Skins().All()) {
            const std::string skin = data.Name();
            const DrivenCar car(asset->CreateVehicle({.skinName = skin}));
            car.Drive({1, 0});
            Step();
            const auto* engine = car.vehicle->Owner().GetInChildren<SimpleVehicleAudioSystem>();
            ASSERT_TRUE(engine) << asset->ModelName() << "." << skin;
            EXPECT_TRUE(engine->Get<AudioSource>()->IsPlaying()) << asset->ModelName() << "." << skin;
            EXPECT_EQ(car.vehicle->View()->SkinName(), skin);
            // The next car is created in the same place, so this one has to go first.
            DestroyNow(&car.vehicle->Owner());
        }
    }
}
