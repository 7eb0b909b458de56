/*
 * Draws a table row that can change hands. Both Init methods first call ShowData, which puts the
 * row back into its plain or podium look, and then SetAsPlayer if the entry is the player's.
 * `plainLook` remembers the template's colours for this, and `followingName` holds the
 * subscription that keeps the player's name current.
 */
#include "ui/menu/rating/VrumbleRankItem.h"

#include "app/profile/Profile.h"
#include "core/base/WhileAlive.h"
#include "core/values/StringExtensions.h"
#include "engine/base/NumberText.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Panel.h"
#include "engine/ui/PanelStyle.h"
#include "engine/ui/Text.h"
#include "engine/ui/text/TextLayout.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(VrumbleRankItem,
            BASES(Component) FIELDS(plank, playerPlankSprite, numberLabel, nameLabel, pointsLabel, numberLableBG,
                                    nameLableBG, pointsLableBG, podiumColors, podiumNumberColor, playerPlaceColor,
                                    playerNameColor, playerNameBGColor, playerScoreColor, pointsFormat))

void VrumbleRankItem::Init(const VrumbleRankInfo& rankInfo) {
    ShowData(rankInfo.place, rankInfo.user_name, ToText(rankInfo.score, pointsFormat));
    if (rankInfo.is_player) SetAsPlayer();
}

void VrumbleRankItem::Init(int place, const LeagueContestant& contestant) {
    ShowData(place, contestant.user_name, std::to_string(contestant.score));
    if (contestant.IsPlayer()) SetAsPlayer();
}

void VrumbleRankItem::ShowData(int place, const std::string& name, const std::string& score) {
    const auto colorOf = [](const Graphic* graphic) { return graphic ? graphic->GetColor() : Color::White(); };
    // Taken once, before the row is first recoloured. Taken later, it could hold the player's
    // look, and a reused row would keep that for somebody else.
    if (!plainLook)
        plainLook = PlainLook{plank->Style(), colorOf(numberLableBG), colorOf(nameLableBG), colorOf(pointsLableBG),
                              numberLabel->GetColor()};
    PlainLook look = *plainLook;
    // With three colours, place 3 takes the one at index 2, while place 4 and place 0 keep the
    // plain look.
    if (place >= 1 && place <= int(podiumColors.size())) {
        look.place = podiumColors[std::size_t(place - 1)];
        look.placeNumber = podiumNumberColor;
    }
    WearLook(look);

    // Without this, a row that was the player's and now shows another would get the player's name
    // back at the next change of name.
    followingName.Clear();
    SetNameIsRich(false);  // strangers choose their names, and must not choose how they are drawn
    numberLabel->SetText(std::to_string(place));
    nameLabel->SetText(name);
    pointsLabel->SetText(score);
}

void VrumbleRankItem::SetAsPlayer() {
    WearLook({playerPlankSprite, playerPlaceColor, playerNameBGColor, playerScoreColor, Color::White()});
    SetNameFromProfile();
    // Wraps the text that is already there, so ShowData has to set the score first.
    pointsLabel->SetText(Colored(pointsLabel->GetText(), Color::White()));
    followingName.Add(Profile::OnNameChanged().Subscribe(WhileAlive(*this, &VrumbleRankItem::SetNameFromProfile)));
}

void VrumbleRankItem::SetNameFromProfile() {
    // Undoes what ShowData switched off, as the name's colour is now part of its text.
    SetNameIsRich(true);
    nameLabel->SetText(Colored(Profile::Name(), playerNameColor));
}

void VrumbleRankItem::WearLook(const PlainLook& look) {
    plank->SetStyle(look.plank);
    numberLabel->SetColor(look.placeNumber);
    if (numberLableBG) numberLableBG->SetColor(look.place);
    if (nameLableBG) nameLableBG->SetColor(look.name);
    if (pointsLableBG) pointsLableBG->SetColor(look.points);
}

void VrumbleRankItem::SetNameIsRich(bool value) {
    Text& text = nameLabel->GetComponent();
    // The style is copied and set back whole, so everything but `isRich` stays as it was.
    TextStyle style = text.Style();
    style.isRich = value;
    text.SetStyle(style);
}

}  // namespace Vrumble
