/*
 * Puts a comic made from a template into the window's container, and hides the window when the
 * play button is clicked.
 */
#include "ui/ride/tutorial/ComicsWindow.h"

#include "core/settings/ResourceLoader.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/views/ViewExtensions.h"

namespace Vrumble {

DEFINE_TYPE(ComicsWindow, BASES(View<>) FIELDS(pathToComics, comicsContainer, playButton))

void ComicsWindow::OnInit() {
    AddToThis(playButton->Clicked().Add([this] { ViewExtensions::Hide(this); }));
}

void ComicsWindow::Load() const {
    const SceneObject* comic = ResourceLoader::LoadTemplate(pathToComics);
    // A missing template is just logged: the window stays as it is, and its button can still close
    // it.
    if (!comic) return Console::Error("There is no comic at " + pathToComics);
    Instantiate(*comic, comicsContainer.Get())->GetTransform().SetAsFirstSibling();
}

void ComicsWindow::ShowContinueButton() const {
    playButton->Owner().SetActive(true);
}

}  // namespace Vrumble
