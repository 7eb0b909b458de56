#pragma once

#include <string>

#include "core/Vrumble.h"

namespace Engine {
class Component;
}  // namespace Engine

namespace Vrumble {

/// Tells of a mistake in a component's designer data by an error in the console, which names the file that placed it:
/// `Roadworks.json, "Pickup": there is no powerup "Sheild"`.
void ReportDesignerMistake(const Component& component, const std::string& mistake);

}  // namespace Vrumble
