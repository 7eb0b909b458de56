#pragma once

#include "core/localization/LocalizableString.h"
#include "ride/modes/Survival.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/ride/hud/GameModeUI.h"

namespace Vrumble {

/// Shows how long the player has held out.
class SurvivalUI final : public GameModeUI<Survival> {
    DECLARE_TYPE(SurvivalUI)
public:
    TextGUI* ScoreView() const { return scoreView; }

    /// Writes the time.
    void ActualizeInfo();
    /// "Score 1234", with the points of this ride.
    std::string GetActualInfo() const;

protected:
    void Entry() override;
    void UpdateView() override;
    /// The ride's clock stands still by then, and the time stays.
    void GameOver() override {}

private:
    Handle<TextGUI> scoreView;
    Handle<TextGUI> timeView;
    LocalizableString scoreText{"score"};

    Disposable updateStream;
};

}  // namespace Vrumble
