#pragma once

#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "scoring/race/VrumbleRankInfo.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Graphic;
}

namespace Vrumble {

class TextGUI;

/// One row of a rating's table.
class RatingEventContestant final : public View<VrumbleRankInfo> {
    DECLARE_TYPE(RatingEventContestant)
public:
    /// The colour of the score image: the player's own colour wins over that of the place.
    Color GetColorAtPlace(int place, bool isPlayer) const;

protected:
    void OnAssign(const VrumbleRankInfo& entry) override;

private:
    Handle<Graphic> _placeImage;
    Handle<Graphic> _nameImage;
    Handle<Graphic> _scoreImage;
    // Seen in the player's row only.
    Handle<Graphic> _frameImage;
    Handle<Graphic> _playerIcon;
    Handle<TextGUI> _placeText;
    Handle<TextGUI> _nameText;
    Handle<TextGUI> _scoreText;

    Color _placeNormal = Color::White();
    Color _placePlayer = Color::White();
    Color _nameImageNormal = Color::White();
    Color _nameImagePlayer = Color::White();
    Color _nameTextNormal = Color::White();
    Color _nameTextPlayer = Color::White();
    Color _firstPlace = Color::White();
    Color _secondPlace = Color::White();
    Color _thirdPlace = Color::White();
    Color _otherPlace = Color::White();
    Color _otherPlayerPlace = Color::White();
    Color _podiumPlaceText = Color::White();  ///< on the colours of the first three places
};

}  // namespace Vrumble
