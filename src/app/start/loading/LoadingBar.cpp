/*
 * Keeps two fractions, the one it was told and the one it shows, and moves the second up to the
 * first in real time. The anchors turn the shown one into width and marker position.
 */
#include "app/start/loading/LoadingBar.h"

#include <algorithm>
#include <cmath>

#include "engine/time/Time.h"
#include "engine/ui/RectTransform.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(LoadingBar, BASES(Component) FIELDS(fill, marker, percents))

namespace {

constexpr float FillTime = 0.5f;  ///< seconds from empty to full

}  // namespace

void LoadingBar::OnFrame() {
    // At 0.05 s a frame adds at most 0.1, and the minimum stops it exactly at the target.
    shown = std::min(progress, shown + Time::RealDelta() / FillTime);
    Show();
}

void LoadingBar::Show() {
    fill->SetAnchors({0, 0}, {shown, 1});
    marker->SetAnchors({shown, 0.5f}, {shown, 0.5f});
    percents->SetText(std::to_string(std::lround(shown * 100)) + "%");
}

}  // namespace Vrumble
