/*
 * Starts at a random tip on each showing, and the two buttons step from there in a ring. The index
 * is valid only while there are tips, so both ways to it check for an empty list.
 */
#include "app/start/loading/TipsWindow.h"

#include "core/values/StringExtensions.h"
#include "engine/math/Random.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble::UI {

DEFINE_TYPE(TipsWindow, BASES(View<std::vector<Tips::Tip>>)
                            FIELDS(headerPrefix, headerColor, header, description, tipImage, prevTip, nextTip))

void TipsWindow::OnInit() {
    AddToThis(prevTip->Clicked().Add([this] { PrevTip(); }));
    AddToThis(nextTip->Clicked().Add([this] { NextTip(); }));
}

void TipsWindow::OnShow() {
    // Leaves before an index is drawn, as an empty list has none.
    if (Data().empty()) return ViewExtensions::Hide(this);
    index = Random::Shared().Below(int(Data().size()));
    DisplayTip();
}

void TipsWindow::Turn(int step) {
    const int count = int(Data().size());
    if (count == 0) return;
    // Adding the count keeps the sum from going negative, since % in C++ keeps the sign. With 5
    // tips, one back from 0 gives (0 - 1 + 5) % 5 = 4.
    index = (index + step + count) % count;
    DisplayTip();
}

void TipsWindow::DisplayTip() {
    const Tips::Tip& tip = Data()[index];
    const std::string title = Colored(tip.header.ToString(), headerColor);
    header->SetText(headerPrefix.TextKey().empty() ? title : headerPrefix.ToString() + " " + title);
    description->SetText(tip.description);
    tipImage->SetSprite(tip.image);
}

}  // namespace Vrumble::UI
