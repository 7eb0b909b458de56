#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/platform/services/Service.h"

namespace Engine {
class Button;
}

namespace Vrumble {

class IWindow;

/// Tells analytics what players do in the UI. The location is the window's name, "" for none; a further parameter
/// replaces an earlier one of its name.
namespace LOG_UIEVENT {

void OPEN(const std::string& window);
void CLOSE(const std::string& window);
void CLICK(const std::string& button, const std::string& location, const Services::Values& aParams = {});
void SHOW(const std::string& element, const std::string& location, const Services::Values& aParams = {});

}  // namespace LOG_UIEVENT

namespace WindowUtility {

/// Tells of every press from now on.
Disposable BindAnalytics(Button& button, const std::string& windowName, const std::string& buttonName,
                         const Services::Values& aParams = {});
Disposable BindAnalytics(const IWindow& window, Button& button, const std::string& buttonName,
                         const Services::Values& aParams = {});

}  // namespace WindowUtility

}  // namespace Vrumble
