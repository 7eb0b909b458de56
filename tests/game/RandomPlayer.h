/*
 * Feeds random touches, keys, button taps and focus changes into the input, rolling the dice anew
 * in each call of Act. The odds depend on whether a ride is running: thumbs go down only while
 * driving, whereas menus and pauses make buttons and Escape far more likely. The thumb flags
 * mirror the touches that were begun, and a change of focus clears both together.
 */
#pragma once

#include <vector>

#include "engine/input/InputQueue.h"
#include "engine/math/Random.h"
#include "engine/platform/Application.h"
#include "engine/platform/Display.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Time.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/events/EventSystem.h"
#include "ride/GameMode.h"

namespace Vrumble {

/// Has two thumbs and no plan, and gets calls.
class RandomPlayer {
public:
    explicit RandomPlayer(std::uint64_t seed) : random(seed) {}

    /// Called in every frame.
    void Act() {
        // A pause with time scale 0 counts as not driving, so Escape comes about once in 12 calls
        // instead of 3000 and the pause is soon over.
        const bool isDriving = GameMode::IsPlaying() && Time::Scale() > 0;
        if (random.Below(isDriving ? 30 : 10) == 0) MoveThumbs(isDriving);
        if (random.Below(isDriving ? 3000 : 12) == 0) InputQueue::TapKey(Key::Escape);
        if (random.Below(200) == 0) InputQueue::TapKey(Key::Up);    // uses a powerup
        if (random.Below(40) == 0) InputQueue::TapKey(Key::Space);  // fires
        if (random.Below(isDriving ? 5000 : 30) == 0) PressButton();
        if (random.Below(hasFocus ? 4000 : 40) == 0) TurnAway();
    }

private:
    void MoveThumbs(bool isDriving) {
        for (int thumb = 0; thumb < 2; ++thumb) {
            const bool isDown = isDriving && random.Below(3) == 0;
            // Only changes are sent, so a thumb that stays down isn't begun twice.
            if (isDown == thumbs[thumb]) continue;
            thumbs[thumb] = isDown;
            // Thumb 0 lands at 0.25 of the width and thumb 1 at 0.75, the middle of each half.
            const float x = (thumb + 0.5f) * 0.5f * float(Display::Width());
            if (isDown) {
                InputQueue::BeginTouch(1 + thumb, {x, 0.4f * float(Display::Height())});
            } else {
                InputQueue::EndTouch(1 + thumb);
            }
        }
    }

    void PressButton() {
        std::vector<Vector2> places;
        for (const Button* button : Scenes::FindAll<Button>())
            if (const Vector2 place = PlaceOf(*button); button->CanInteract() && IsOnTop(*button, place))
                places.push_back(place);
        if (!places.empty()) InputQueue::Tap(places[std::size_t(random.Below(int(places.size())))], 3);
    }
    static Vector2 PlaceOf(const Button& button) {
        const auto& rect = button.GetRectTransform();
        const Vector2 middle = rect.GetRect().Center();
        const Vector3 place = rect.ToWorld({middle.x, middle.y, 0});
        return {place.x, place.y};
    }
    static bool IsOnTop(const Button& button, Vector2 place) {
        // The first hit must lie in the button's own branch, so a covered button is left out, as
        // is one without hits.
        const std::vector<EventSystem::Hit> hits = EventSystem::HitsAt(place);
        return !hits.empty() && hits.front().graphic->GetTransform().IsChildOf(button.GetTransform());
    }

    void TurnAway() {
        hasFocus = !hasFocus;
        InputQueue::ReleaseAll();
        // Must go with ReleaseAll: a flag left true would make MoveThumbs skip the next touch.
        thumbs[0] = thumbs[1] = false;
        Application::FocusChanged().RaiseGuarded(hasFocus);
    }

    Random random;
    bool thumbs[2] = {};  ///< on the screen
    bool hasFocus = true;
};

}  // namespace Vrumble
