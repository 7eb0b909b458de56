/*
 * Runs a given action on the accept button's click, then destroys the window's own object.
 */
#include "ui/ride/notices/NoticeWindow.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/Button.h"

namespace Vrumble {

DEFINE_TYPE(NoticeWindow, BASES(Component) FIELDS(acceptButton))

void NoticeWindow::Init(std::function<void()> acceptAction) {
    onAcceptAction = std::move(acceptAction);
    // Call once per window: each call adds another click handler.
    acceptButton->Clicked().Add([this] { OnAccept(); }).KeepForever();
}

void NoticeWindow::OnAccept() {
    if (onAcceptAction) onAcceptAction();
    Destroy();
}

void NoticeWindow::Destroy() {
    Engine::Destroy(&Owner());
}

}  // namespace Vrumble
