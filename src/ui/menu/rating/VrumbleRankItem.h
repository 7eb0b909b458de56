#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/events/Disposable.h"
#include "engine/math/Color.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "scoring/league/LeagueContestant.h"
#include "scoring/race/VrumbleRankInfo.h"

namespace Engine {
class Graphic;
class Panel;
class PanelStyle;
}  // namespace Engine

namespace Vrumble {

class TextGUI;
struct LeagueContestant;
struct VrumbleRankInfo;

/// One row of the world's table or of a league's. It can be used again for somebody else.
class VrumbleRankItem final : public Component {
    DECLARE_TYPE(VrumbleRankItem)
public:
    void Init(const VrumbleRankInfo& rankInfo);
    void Init(int place, const LeagueContestant& contestant);

    /// Shows the entry in the look of everybody but the player.
    void ShowData(int place, const std::string& name, const std::string& score);
    /// The row follows the player's name from now on.
    void SetAsPlayer();
    void SetNameFromProfile();

private:
    /// The template's look.
    struct PlainLook {
        Handle<PanelStyle> plank;
        Color place, name, points;  ///< behind the labels
        Color placeNumber;
    };

    void WearLook(const PlainLook& look);
    void SetNameIsRich(bool value);

    Handle<Panel> plank;
    Handle<PanelStyle> playerPlankSprite;
    Handle<TextGUI> numberLabel;
    Handle<TextGUI> nameLabel;
    Handle<TextGUI> pointsLabel;
    // The backgrounds of the three labels; each may be missing.
    Handle<Graphic> numberLableBG;
    Handle<Graphic> nameLableBG;
    Handle<Graphic> pointsLableBG;
    std::vector<Color> podiumColors;  ///< behind the first places' numbers
    Color podiumNumberColor = Color::White();
    Color playerPlaceColor = Color::White();
    Color playerNameColor = Color::White();
    Color playerNameBGColor = Color::White();
    Color playerScoreColor = Color::White();
    std::string pointsFormat = "D5";  ///< in the world's table

    std::optional<PlainLook> plainLook;
    DisposableSet followingName;
};

}  // namespace Vrumble
