/*
 * Has the service make its first car, then makes the window the main one and shows it.
 */
#include "ui/menu/older/OlderGarage.h"

#include "ui/framework/navigation/NavigableWindow.h"
#include "ui/menu/older/CarSelectService.h"

namespace Vrumble {

DEFINE_TYPE(OlderGarage, BASES(Component) FIELDS(selectService, window))

void OlderGarage::OnStart() {
    selectService->Init();
    window->SetAsMain();
    window->Show();
}

}  // namespace Vrumble
