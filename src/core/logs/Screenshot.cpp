/*
 * Take captures, names and writes the picture in one call; a release seen in OnFrame leads to it,
 * and so can a call by name through the type's table.
 */
#include "core/logs/Screenshot.h"

#include "engine/graphics/Painter.h"
#include "engine/input/Input.h"
#include "engine/platform/Console.h"
#include "engine/platform/Files.h"
#include "engine/time/DateTime.h"

namespace Vrumble {

DEFINE_TYPE(Screenshot, BASES(Component) FIELDS(name, factor, button, key, dateStamp) CALLS(Take))

void Screenshot::OnFrame() {
    // With an empty button name the first lookup is skipped, and the key alone decides.
    if ((!button.empty() && Input::ButtonCameUp(button)) || Input::CameUp(key)) Take();
}

void Screenshot::Take() {
    const Image picture = factor > 1 ? Painter::Capture(factor) : Painter::Capture();
    if (picture.pixels.empty()) return Console::Warning("there is no picture to save without a display");
    const std::string date = dateStamp ? DateTime::Now().ToString(" yyyy-MM-dd H-mm-ss.f") : "";
    picture.WritePng(Files::DataFolder() / (name + date + ".png"));
}

}  // namespace Vrumble
