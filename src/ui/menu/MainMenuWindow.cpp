#include "ui/menu/MainMenuWindow.h"

#include "app/loading/LoadingService.h"
#include "core/base/WhileAlive.h"
#include "core/names/Literals.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/buttons/ButtonExtensions.h"

namespace Vrumble {

DEFINE_TYPE(MainMenuWindow, BASES(DisposableBehaviour) FIELDS(playButton))

void MainMenuWindow::OnStart() {
    AddToThis(ButtonExtensions::OnClickUseFadeDuration(playButton, WhileAlive(*this, &MainMenuWindow::Play)));
}

void MainMenuWindow::Play() {
    LoadingService::SetStartOptions(GameStartOptions::MainMenu);
    LoadingService::Load(Literals::SCENE::SURVIVAL.index, true);
}

}  // namespace Vrumble
