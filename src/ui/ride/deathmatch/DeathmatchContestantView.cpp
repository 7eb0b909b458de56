/*
 * Fills the rows of a deathmatch's tables. Show copies the contestant first, then writes the
 * labels that both tables share, and last calls OnShown, where the row for the ride or for the
 * final table adds its own parts from that copy and the colours of the place. Show and Hide switch
 * the row's scene object on and off, so one row can serve another contestant later.
 */
#include "ui/ride/deathmatch/DeathmatchContestantView.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(DeathmatchContestantView, BASES(BaseUIItem) FIELDS(nameLabel, scoreLabel, placeLabel))
DEFINE_TYPE(DeathmatchContestantViewInHUD,
            BASES(DeathmatchContestantView) FIELDS(killsLabel, killsIcon, playerIcon, deadColor))
DEFINE_TYPE(DeathmatchContestantViewInStats,
            BASES(DeathmatchContestantView) FIELDS(mainBackground, scoreBackground, statsLabel, normalTextColor,
                                                   payerTextColor, payerMainColor, payerExtraColor))

void DeathmatchContestantView::Show(const Deathmatching::DeathmatchContestant& contestant, std::size_t place,
                                    const RatingColors::ColorPair& colors) {
    data = contestant;
    Owner().SetActive(true);
    nameLabel->SetText(data.name);
    scoreLabel->SetText(std::to_string(data.score));
    // Places count from 0 in the code and from 1 on the screen, so the leader's 0 is written as 1.
    if (placeLabel) placeLabel->SetText(std::to_string(place + 1));
    OnShown(colors);
}

void DeathmatchContestantView::Hide() {
    Owner().SetActive(false);
}

void DeathmatchContestantViewInHUD::SetColor(Color color) const {
    // Opacity tells the dead from the living here, so the label's present one replaces that of the
    // new colour.
    color.a = nameLabel->GetColor().a;
    nameLabel->SetColor(color);
}

void DeathmatchContestantViewInHUD::SetContestantDead(bool value) const {
    Color color = nameLabel->GetColor();
    // Written in both cases, since the row may have shown a dead contestant before.
    color.a = value ? deadColor.a : 1;
    nameLabel->SetColor(color);
    scoreLabel->SetEnabled(!value);
}

void DeathmatchContestantViewInHUD::OnShown(const RatingColors::ColorPair& colors) {
    SetColor(colors.main);
    SetContestantDead(Data().IsDead());
    playerIcon->SetActive(Data().isPlayer);
    // Without kills the label is emptied and the icon goes, so no 0 is shown.
    killsLabel->SetText(Data().kills > 0 ? std::to_string(Data().kills) : "");
    killsIcon->SetEnabled(Data().kills > 0);
}

void DeathmatchContestantViewInStats::OnShown(const RatingColors::ColorPair& colors) {
    statsLabel->SetText(std::to_string(Data().kills));
    SetColors(colors.main, colors.extra);
}

void DeathmatchContestantViewInStats::SetColors(Color main, Color extra) const {
    // The player's own colours take the place of both that were passed in.
    const bool isPlayer = Data().isPlayer;
    mainBackground->SetColor(isPlayer ? payerMainColor : main);
    scoreBackground->SetColor(isPlayer ? payerExtraColor : extra);
    for (TextGUI* text : {nameLabel.Get(), scoreLabel.Get(), statsLabel.Get()})
        text->SetColor(isPlayer ? payerTextColor : normalTextColor);
}

}  // namespace Vrumble
