/*
 * Passes the presses on the panel to its CarSelectService, which changes the car and then calls
 * back into ShowCarInfo with the text to show. InitView has to come before any press, because the
 * arrows and the select button go through the service it stores.
 */
#include "ui/menu/older/CarSelectView.h"

#include "core/app/PlatformConditioned.h"
#include "core/localization/LocalizationService.h"
#include "core/settings/ResourceLoader.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/texts/TextGUI.h"
#include "ui/menu/older/CarCatalogueService.h"
#include "ui/menu/older/CarSelectService.h"

namespace Vrumble {

DEFINE_TYPE(CarSelectView, BASES(Component) FIELDS(window, selectButton, carInfoView, devObjs)
                               CALLS(ChangeChar, Select, UnlockAll, Show, Hide))

CarSelectView* CarSelectView::GetTemplate() {
    return ResourceLoader::LoadTemplate<CarSelectView>(FILE_NAME);
}

void CarSelectView::InitView(CarSelectService& service) {
    selectService = &service;
    if (auto* label = selectButton->GetInChildren<Text>(true)) label->SetText(LocalizationService::SELECT());
    for (SceneObject* object : devObjs)
        if (object) object->SetActive(PlatformConditioned::IsDevBuild());
}

void CarSelectView::ShowCarInfo(bool opened, const std::string& info) {
    Show();
    selectButton->SetInteractable(opened);
    carInfoView->SetText(info);
}

void CarSelectView::ChangeChar(bool toUp) {
    selectService->ChangeCarIndexAndShowInfo(toUp);
}

void CarSelectView::Select() {
    // Saved before Hide, whose event runs the service's callback: whoever listens there already
    // finds the new choice.
    selectService->SetCurrentAsSelected();
    Hide();
}

void CarSelectView::UnlockAll() {
    CarCatalogueService::UnlockAll();
    // One step up and one down end on the same car, with its text and button brought up to date:
    // of 5 cars, index 2 goes to 3 and back to 2.
    ChangeChar(true);
    ChangeChar(false);
}

void CarSelectView::Show() {
    window->SetEnabled(true);
}

void CarSelectView::Hide() {
    hided.Raise();
    window->SetEnabled(false);
}

}  // namespace Vrumble
