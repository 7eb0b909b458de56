/*
 * Fills a map tile from a location and passes its presses on through Selected. Init has to come
 * before SetUnlock, which reads the location stored there. The tile drops its lock by itself after
 * a mission is assigned, while the selection mark and the props picture wait for calls from
 * outside.
 */
#include "ui/menu/setup/LocationView.h"

#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Sprite.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "scoring/missions/Mission.h"
#include "scoring/missions/MissionController.h"
#include "ui/framework/texts/TextGUI.h"
#include "world/locations/Location.h"

namespace Vrumble {

DEFINE_TYPE(LocationView, BASES(DisposableBehaviour) FIELDS(icon, locationName, field, selectButton, locker, lockerText,
                                                            lockerTemplateText, props, selectionState))

void LocationView::Init(Location& value) {
    location = &value;
    SetName(value.Name());
    icon->SetSprite(value.GetBigIcon());
    if (field) field->SetColor(value.GetColor());
    value.IsOpened() ? SetUnlock() : SetLock(value.RequiredMissionNumber());

    AddToThis(selectButton->Clicked().Add([this] { selected.Raise(*this); }));
    AddToThis(MissionController::MissionAssigned().Subscribe([this](Mission&) {
        // A place that is still locked keeps the mission number that Init wrote.
        if (location->IsOpened()) SetUnlock();
    }));
}

void LocationView::SetLock(int requiredMissionNumber) const {
    locker->SetActive(true);
    lockerText->SetText(Format(lockerTemplateText.ToString(), requiredMissionNumber));
    // A locked tile hides its name, and SetUnlock writes it back.
    locationName->SetText("");
}

void LocationView::SetUnlock() const {
    locker->SetActive(false);
    locationName->SetText(location->Info());
}

void LocationView::SetSelected() const {
    selectionState->SetActive(true);
}

void LocationView::SetDeselected() const {
    selectionState->SetActive(false);
}

void LocationView::SetPopsIcon(Sprite* picture) const {
    // The props object is switched on only here, together with its picture.
    if (!props) return;
    props->SetSprite(picture);
    props->Owner().SetActive(true);
}

}  // namespace Vrumble
