#include "ui/framework/windows/FreshWindows.h"

#include <algorithm>
#include <array>
#include <optional>
#include <utility>
#include <vector>

#include "engine/base/FirstUse.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Frame.h"
#include "engine/time/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasContent.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/ClickPause.h"
#include "engine/ui/controls/Control.h"
#include "engine/ui/events/EventSystem.h"
#include "ui/framework/buttons/PayingButton.h"
#include "ui/framework/windows/ShowMotion.h"

namespace Vrumble {
namespace {

// Real seconds.
constexpr double TimeToComeIn = 0.27;  ///< after which a window lies where it stays
constexpr double TimeToSee = 0.35;
constexpr double TimeToRead = 0.8;  ///< what nobody has asked for, and what a second press would pay

struct SeenCanvas {
    Handle<Canvas> canvas;
    bool isCovered;
    double seenFor = 0;  ///< real seconds since it came, or since what covered it has gone
};

/// Whether it lies over all of the screen, as a window's background does. One that is still coming in isn't quite in
/// its place.
bool CoversScreen(const CanvasContent::Item& item) {
    constexpr std::array<Vector2, 4> Places{{{0.2f, 0.2f}, {0.8f, 0.2f}, {0.2f, 0.8f}, {0.8f, 0.8f}}};
    const Vector2 screen{float(Display::Width()), float(Display::Height())};
    return std::ranges::all_of(Places, [&](Vector2 place) { return item.TakesPressAt(Scale(place, screen)); });
}

/// Every canvas that takes presses, or would if nothing covered it.
std::vector<SeenCanvas> LookAtScreen() {
    std::vector<SeenCanvas> seen;
    for (Canvas* root : Canvas::Roots()) {
        if (root->Space() != CanvasSpace::Screen) continue;
        const CanvasContent content(*root);
        for (const CanvasContent::Item& item : content.Items()) {
            if (!item.TakesPresses()) continue;
            if (CoversScreen(item))
                for (SeenCanvas& behind : seen) behind.isCovered = true;
            const auto known = std::ranges::find(seen, Handle(item.canvas), &SeenCanvas::canvas);
            if (known == seen.end()) {
                seen.push_back({item.canvas, false});
            } else {
                known->isCovered = false;
            }
        }
    }
    return seen;
}

/// The finger that has brought a window still lies there, and may press once more.
void KeepMoneyFromFinger(const Canvas& canvas) {
    constexpr float Room = 20;  // units
    const std::optional<Vector2> pressed = EventSystem::LastPress();
    if (!pressed) return;
    for (PayingButton* button : canvas.Owner().GetAllInChildren<PayingButton>()) {
        const RectTransform& rect = *button->Get<RectTransform>();
        const std::optional<Vector2> finger = Canvas::PointIn(rect, *pressed);
        if (finger && rect.GetRect().GrownBy(Room).Contains(*finger))
            ClickPause::Begin(button->Owner(), TimeToRead - TimeToComeIn);
    }
}

void PauseFreshOnes() {
    static FirstUse<std::vector<SeenCanvas>> lastSeen;
    const std::vector<SeenCanvas> before = std::exchange(*lastSeen, LookAtScreen());
    for (SeenCanvas& now : *lastSeen) {
        if (now.isCovered) continue;
        const auto known = std::ranges::find(before, now.canvas, &SeenCanvas::canvas);
        const bool isNew = known == before.end();
        if (isNew || known->isCovered) {
            const auto* motion = now.canvas->GetInParents<ShowMotion>();
            ClickPause::Begin(now.canvas->Owner(), isNew && motion && motion->ComesUnasked() ? TimeToRead : TimeToSee);
        } else {
            now.seenFor = known->seenFor + Time::RealDelta();
            if (known->seenFor < TimeToComeIn && now.seenFor >= TimeToComeIn) KeepMoneyFromFinger(*now.canvas);
        }
    }
}

}  // namespace

void FreshWindows::Watch() {
    [[maybe_unused]] static const bool isWatching =
        (Frame::At(Phase::Layout).Subscribe(&PauseFreshOnes).KeepForever(), true);
}

void FreshWindows::Renew(Control& button) {
    ClickPause::Begin(button.Owner(), TimeToSee);
}

}  // namespace Vrumble
