#pragma once

#include "engine/math/Color.h"
#include "engine/math/Vector2.h"
#include "engine/time/Routine.h"
#include "ride/modes/Chasing.h"
#include "ui/ride/hud/GameModeUI.h"

namespace Vrumble {

class NoticeWindow;
class TextGUI;

/// Shows the cash in the player's bag and the cash that is laundered.
class ChasingUI final : public GameModeUI<Chasing> {
    DECLARE_TYPE(ChasingUI)

public:
    /// Lets a laundered amount rise and fade.
    void CashFlow(float value);
    /// Explains the mode while the game stands still; three times in a ride at most.
    void TryShowTutorial();

protected:
    void Entry() override;
    void UpdateView() override;
    void GameOver() override;

private:
    Routine Rise();
    RectTransform& CashFlowRect() const;
    void OnRideStarted();

    Handle<NoticeWindow> tutorWindowTemplate;
    Handle<TextGUI> cashView_HUD;
    Handle<TextGUI> launderedView_HUD;
    Handle<TextGUI> launderedView;  ///< the summary at the end of the ride
    Handle<TextGUI> cashFlow;       ///< the amount that rises
    float offsetY = 300;            ///< units by which it rises
    float lerpFactor = 0.7f;        ///< part of the remaining way in a second

    int tutorialShowed = 0;
    Vector2 cashFlowOrigin;
    Color originCashFlowColor;
    RoutineHandle currentFlowRoutine;
};

}  // namespace Vrumble
