#pragma once

#include "core/Vrumble.h"

namespace Engine {
class Component;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

class IShowHideHandler;
class ShowHideHandler;

/// Finds out how views are shown and hidden.
namespace ViewUtility {

/// Shows and hides the object by its canvas, else by its canvas group, else by its activity.
ShowHideHandler& CreateDefaultShowHideHandler(SceneObject& object);
/// Raises MissingArgumentError without a view.
IShowHideHandler& GetOrCreateShowHideHandler(Component* view);
/// Some views are their own handler; others have one beside them. False when there is none, or no view.
bool TryGetShowHideHandler(Component* view, IShowHideHandler*& handler);

}  // namespace ViewUtility

}  // namespace Vrumble
