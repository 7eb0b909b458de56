/*
 * Fills one row of a rating's table from a rank entry: first the three texts, then the colours,
 * then the marks of the player's row. Each assignment sets both the player's and the plain
 * variant, so nothing of an earlier entry remains.
 */
#include "ui/menu/rating/RatingEventContestant.h"

#include <string>

#include "engine/ui/Graphic.h"
#include "ui/framework/texts/TextGUI.h"

namespace Vrumble {

DEFINE_TYPE(RatingEventContestant,
            BASES(View<VrumbleRankInfo>)
                FIELDS(_placeImage, _nameImage, _scoreImage, _frameImage, _playerIcon, _placeText, _nameText,
                       _scoreText, _placeNormal, _placePlayer, _nameImageNormal, _nameImagePlayer, _nameTextNormal,
                       _nameTextPlayer, _firstPlace, _secondPlace, _thirdPlace, _otherPlace, _otherPlayerPlace,
                       _podiumPlaceText))

Color RatingEventContestant::GetColorAtPlace(int place, bool isPlayer) const {
    if (isPlayer) return _otherPlayerPlace;
    return place == 1 ? _firstPlace : place == 2 ? _secondPlace : place == 3 ? _thirdPlace : _otherPlace;
}

void RatingEventContestant::OnAssign(const VrumbleRankInfo& entry) {
    const bool isPlayer = entry.is_player;
    _placeText->SetText(std::to_string(entry.place));
    _nameText->SetText(entry.user_name);
    _scoreText->SetText(std::to_string(entry.score));

    _placeImage->SetColor(isPlayer ? _placePlayer : _placeNormal);
    _nameImage->SetColor(isPlayer ? _nameImagePlayer : _nameImageNormal);
    // Somebody else in place 2 gets `_secondPlace` here and `_podiumPlaceText` for the number. The
    // player in place 2 gets `_otherPlayerPlace` and a white number.
    _scoreImage->SetColor(GetColorAtPlace(entry.place, isPlayer));
    _nameText->SetColor(isPlayer ? _nameTextPlayer : _nameTextNormal);
    _placeText->SetColor(!isPlayer && entry.place <= 3 ? _podiumPlaceText : Color::White());
    _frameImage->SetEnabled(isPlayer);
    _playerIcon->SetEnabled(isPlayer);
}

}  // namespace Vrumble
