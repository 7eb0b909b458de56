/*
 * Fills a car's card from its description and its garage record. Init binds the car and the click,
 * then Refresh redraws the card; the developers' actions change the garage and call Refresh again.
 * The lock marker and the info icon also hold state, because IsOpened and IsAlert read them back.
 * Their answers are therefore as fresh as the last Refresh or setter call.
 */
#include "ui/menu/older/CarSelectItem.h"

#include <utility>

#include "carlogic/cars/CarMetaInfo.h"
#include "core/values/IntSpan.h"
#include "economy/garage/Garage.h"
#include "engine/base/Format.h"
#include "engine/events/EventList.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/SpriteImage.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/bars/ProgressbarWithText.h"
#include "ui/framework/texts/TextGUI.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

namespace Vrumble {

DEFINE_TYPE(CarSelectItem, BASES(Component) FIELDS(nameLabel, conditionLabel, carIcon, infoIcon, lockMarker,
                                                   progressbar) CALLS(ResetBlueprints, SwitchCarStatus))

void CarSelectItem::Init(CarMetaInfo& info, std::function<void(CarMetaInfo&)> onClick) {
    carInfo = &info;
    EventList<>& clicked = Get<Button>()->Clicked();
    // A card can be given another car, and without this its old click handler would run as well.
    // It clears every listener on the button, including those added elsewhere.
    clicked.RemoveAllListeners();
    Own(clicked.Add([this, onClick = std::move(onClick)] { onClick(*carInfo); }));
    Refresh();
}

CarMetaInfo* CarSelectItem::CarInfo() const {
    return carInfo;
}

bool CarSelectItem::IsAlert() const {
    return infoIcon->Owner().IsActiveSelf();
}

bool CarSelectItem::IsOpened() const {
    return !lockMarker->IsActiveSelf();
}

void CarSelectItem::SetAlert(bool value) {
    infoIcon->Owner().SetActive(value);
}

void CarSelectItem::SetLockMarkerActive(bool value) {
    lockMarker->SetActive(value);
}

void CarSelectItem::Refresh() {
    if (!carInfo) return;
    nameLabel->SetText(carInfo->ModelName());
    carIcon->SetSprite(carInfo->Icon());

    Garage::CarInfo* record = nullptr;
    const bool opened = Garage::IsCarOpened(carInfo->ModelName(), record);
    SetLockMarkerActive(!opened);
    progressbar->Owner().SetActive(opened);
    conditionLabel->SetText(opened ? "" : carInfo->Condition().ToString());
    // The record is read only for an opened car; for a locked one the && stops before the pointer,
    // which starts as null, is used.
    SetAlert(opened && (CarMetaInfo::CheckUpgradeAvailability(*record) || !record->IsUsed()));
    // From here on the record is needed, and the progress bar is hidden for a locked car anyway.
    if (!opened) return;

    // The car's level selects the blueprint bounds, between which the bar shows its progress.
    const IntSpan bounds = CarUpgradeSettings::Current().GetPrevNextBlueprints(record->level);
    progressbar->SetWithBoundsAndSubstraction(float(record->blueprints), bounds);
    progressbar->SetText(Format("{0:N0}/{1}", progressbar->Value(), progressbar->MaxValue()));
}

// Needs a card that has been through Init, since carInfo is used without a check.
void CarSelectItem::ResetBlueprints() {
    Garage::SetBlueprints(carInfo->ModelName(), 0);
    Refresh();
    Console::Log(Format("{0}'s blueprint progress reset to {1}", carInfo->ModelName(), progressbar->Value()));
}

void CarSelectItem::SwitchCarStatus() {
    // The choice follows the lock marker, not the garage, so a marker changed by
    // SetLockMarkerActive also changes what this does. Refresh then brings the marker back in line
    // with the garage.
    if (IsOpened()) {
        Garage::SetLockStatus(carInfo->ModelName());
    } else {
        Garage::OpenCar(carInfo->ModelName());
    }
    Refresh();
}

bool CarSelectItem::CompareByOpening(const CarSelectItem* a, const CarSelectItem* b) {
    // A card with a car comes before one without. Two cards without cars give false both ways and
    // so count as equal, which sorting requires.
    if (!a->carInfo || !b->carInfo) return a->carInfo && !b->carInfo;
    return CarMetaInfo::CompareByOpening(*a->carInfo, *b->carInfo);
}

}  // namespace Vrumble
