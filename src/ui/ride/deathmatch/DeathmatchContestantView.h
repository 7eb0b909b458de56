#pragma once

#include "engine/math/Color.h"
#include "engine/scene/Handle.h"
#include "ride/deathmatch/rating/DeathmatchContestant.h"
#include "ui/framework/lists/BaseUIItem.h"
#include "ui/ride/deathmatch/RatingColors.h"

namespace Engine {
class Graphic;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class TextGUI;

/// A row of a deathmatch's table.
class DeathmatchContestantView : public BaseUIItem {
    DECLARE_TYPE(DeathmatchContestantView)
public:
    const Deathmatching::DeathmatchContestant& Data() const { return data; }

    /// The leader has place 0.
    void Show(const Deathmatching::DeathmatchContestant& contestant, std::size_t place,
              const RatingColors::ColorPair& colors);
    void Hide();

protected:
    DeathmatchContestantView() = default;

    /// Name, score and place are written by then.
    virtual void OnShown(const RatingColors::ColorPair& colors) = 0;

    Handle<TextGUI> nameLabel;
    Handle<TextGUI> scoreLabel;

private:
    Handle<TextGUI> placeLabel;  ///< may be missing

    Deathmatching::DeathmatchContestant data;
};

/// A row of the table that is seen during the ride.
class DeathmatchContestantViewInHUD final : public DeathmatchContestantView {
    DECLARE_TYPE(DeathmatchContestantViewInHUD)
public:
    /// Colours the name, which keeps its opacity.
    void SetColor(Color color) const;
    /// Dims the name and hides the score.
    void SetContestantDead(bool value) const;

private:
    void OnShown(const RatingColors::ColorPair& colors) override;

    Handle<TextGUI> killsLabel;
    Handle<Graphic> killsIcon;
    Handle<SceneObject> playerIcon;
    Color deadColor = Color::White();  ///< only its opacity counts, for the name of one who has dropped out
};

/// A row of the final table. The player's has colours of its own, whatever the place.
class DeathmatchContestantViewInStats final : public DeathmatchContestantView {
    DECLARE_TYPE(DeathmatchContestantViewInStats)
public:
    void SetColors(Color main, Color extra) const;

private:
    void OnShown(const RatingColors::ColorPair& colors) override;

    Handle<Graphic> mainBackground;
    Handle<Graphic> scoreBackground;
    Handle<TextGUI> statsLabel;  ///< the kills
    Color normalTextColor = Color::White();
    Color payerTextColor = Color::White();
    Color payerMainColor = Color::White();
    Color payerExtraColor = Color::White();
};

}  // namespace Vrumble
