#pragma once

#include "app/adverts/ShowResult.h"
#include "core/localization/LocalizableString.h"
#include "economy/wallet/Fuel.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ui/framework/windows/EventableWindow.h"

namespace Engine {
class Button;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class TextGUI;

/// Offers fuel for a watched advert. Each show ends with one of its two events, after the window has hidden.
class RefuelWindow final : public EventableWindow, public IAdsResultListener {
    DECLARE_TYPE(RefuelWindow)
public:
    Event<>& Refueled() { return refueled; }
    Event<>& Refused() { return refused; }

    void OnWatchAdsButtonClick();
    void OnCloseButtonClick();
    void OnGetFreeFuelClicked();
    void HandleResult(ShowResult result) override;

protected:
    void OnCreate() override;
    void OnShow() override;

private:
    void Refuel(void (Fuel::*add)());

    Handle<SceneObject> fuelIsFull;
    Handle<SceneObject> needFuel;     ///< too little for a ride
    Handle<SceneObject> fuelNotFull;  ///< enough for a ride
    Handle<Button> watchAdsButton;
    Handle<Button> closeButton;
    Handle<SceneObject> freeContent;  ///< fuel without an advert, which no group of players is offered
    Handle<Button> getFreeFuel;
    Handle<TextGUI> fuelMaxCount;
    LocalizableString messageError{"fuel.error"};

    Event<> refueled;
    Event<> refused;
};

}  // namespace Vrumble
