/*
 * Turns the events of the combo into sound and movement. A gain refills the remaining time and
 * rings a note, a step starts the word's jump, and a reset hides the bar and takes the notes back
 * to the bottom. OnFrame drains the bar and moves the word, but only while time remains.
 */
#include "ui/ride/hud/ComboMeter.h"

#include <algorithm>
#include <cmath>

#include "engine/audio/AudioSource.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "scoring/combo/VrumbleCombo.h"
#include "scoring/combo/VrumbleComboProvider.h"
#include "ui/framework/bars/Progressbar.h"

namespace Vrumble {

using ScoreSystem::VrumbleCombo;
using ScoreSystem::VrumbleComboProvider;

DEFINE_TYPE(ComboMeter, BASES(DisposableBehaviour) FIELDS(word, restTime, ring, scale, stepSound))

namespace {

constexpr float JumpTime = 0.26f;  // seconds
constexpr int GainsPerNote = 3;
constexpr int TopNotes = 3;
constexpr double RingRest = 0.12;  // seconds

}  // namespace

void ComboMeter::OnStart() {
    AddToThis(VrumbleComboProvider::OnVrumblePointsGained().Subscribe([this] { OnGain(); }));
    AddToThis(VrumbleComboProvider::OnVrumbleComboReset().Subscribe([this] { OnReset(); }));
    AddToThis(VrumbleCombo::LevelChanged().Subscribe([this] { OnStep(); }));
    OnReset();
}

void ComboMeter::OnGain() {
    rest = VrumbleComboProvider::ComboTimeout();
    // Rings before counting, so the first gain of a series gets the lowest note. Gains that come
    // too fast to ring still count for the climb.
    Ring();
    ++gains;
}

void ComboMeter::Ring() {
    if (!ring || scale.empty() || Time::Now() < quietUntil) return;
    quietUntil = Time::Now() + RingRest;
    const int count = int(scale.size()), climbed = gains / GainsPerNote;
    // With five notes, gains 0 to 2 ring note 0 and gains 12 to 14 note 4; from 15 on, one of the
    // top three is drawn. The max keeps a shorter scale from going below note 0.
    const int note = climbed < count ? climbed : std::max(count - 1 - random.Below(TopNotes), 0);
    // Twelve semitones double the pitch, so 12 gives 2 and 0 leaves the clip as it is.
    ring->SetPitch(std::exp2(float(scale[std::size_t(note)]) / 12));
    ring->PlayOneShot(ring->Clip());
}

void ComboMeter::OnStep() {
    if (VrumbleCombo::Current().multiplier < 2) return;
    jumpTime = 0;
    if (restTime) restTime->Owner().SetActive(true);
    if (ring && stepSound) {
        // Ring leaves the shared source at the pitch of its last note.
        ring->SetPitch(1);
        ring->PlayOneShot(stepSound);
    }
}

void ComboMeter::OnReset() {
    gains = 0;
    rest = 0;
    if (restTime) restTime->Owner().SetActive(false);
}

void ComboMeter::OnFrame() {
    if (rest <= 0) return;
    rest -= Time::Delta();
    if (restTime) restTime->SetFraction(std::max(0.f, rest / VrumbleComboProvider::ComboTimeout()));
    if (jumpTime > JumpTime || !word) return;
    jumpTime += Time::Delta();
    // The cap makes the last frame of a jump end at half a sine wave, so the word returns to its
    // own size. Halfway, at 0.13 s, it is 1.35 times as large.
    const float part = std::min(1.f, jumpTime / JumpTime);
    word->SetLocalScale(Vector3::One() * (1 + 0.35f * std::sin(part * 3.1416f)));
}

}  // namespace Vrumble
