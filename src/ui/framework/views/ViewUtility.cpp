/*
 * Finds what shows and hides a view: the view itself first, then a component beside it. When
 * neither exists, a handler that suits the object is added to it, so a later search can find that
 * one.
 */
#include "ui/framework/views/ViewUtility.h"

#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "ui/framework/views/InstantShowHideHandlers.h"

namespace Vrumble::ViewUtility {

ShowHideHandler& CreateDefaultShowHideHandler(SceneObject& object) {
    // An object with both a canvas and a canvas group goes by its canvas.
    if (object.Get<Canvas>()) return *object.Add<CanvasShowHideHandler>();
    if (object.Get<CanvasGroup>()) return *object.Add<CanvasGroupShowHideHandler>();
    return *object.Add<ActivationShowHideHandler>();
}

IShowHideHandler& GetOrCreateShowHideHandler(Component* view) {
    if (!view || view->IsDestroyed()) throw MissingArgumentError("view");
    IShowHideHandler* found = nullptr;
    return TryGetShowHideHandler(view, found) ? *found : CreateDefaultShowHideHandler(view->Owner());
}

bool TryGetShowHideHandler(Component* view, IShowHideHandler*& handler) {
    // Cleared before any check, so false never leaves an old handler with the caller.
    handler = nullptr;
    if (!view || view->IsDestroyed()) return false;
    handler = dynamic_cast<IShowHideHandler*>(view);
    if (!handler) handler = view->Get<IShowHideHandler>();
    return handler;
}

}  // namespace Vrumble::ViewUtility
