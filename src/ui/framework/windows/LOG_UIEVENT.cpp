/*
 * Builds an analytics event for each call and logs it at once, and ties presses of a button to
 * such events. Of the two BindAnalytics, the one that takes a window reads its name and hands over
 * to the other, whose subscription ends in CLICK.
 */
#include "ui/framework/windows/LOG_UIEVENT.h"

#include "app/analytics/Events.h"
#include "engine/ui/controls/Button.h"
#include "ui/framework/windows/IWindow.h"

namespace Vrumble {

void LOG_UIEVENT::OPEN(const std::string& window) {
    EVENT::UI::OPEN(window).Log();
}
void LOG_UIEVENT::CLOSE(const std::string& window) {
    EVENT::UI::CLOSE(window).Log();
}
void LOG_UIEVENT::CLICK(const std::string& button, const std::string& location, const Services::Values& aParams) {
    EVENT::UI::CLICK(button, location).Params(aParams).Log();
}
void LOG_UIEVENT::SHOW(const std::string& element, const std::string& location, const Services::Values& aParams) {
    EVENT::UI::SHOW(element, location).Params(aParams).Log();
}

Disposable WindowUtility::BindAnalytics(Button& button, const std::string& windowName, const std::string& buttonName,
                                        const Services::Values& aParams) {
    // Names and parameters are captured by copy, since presses come after the caller's references
    // may have ended.
    return button.Clicked().Add([=] { LOG_UIEVENT::CLICK(buttonName, windowName, aParams); });
}
Disposable WindowUtility::BindAnalytics(const IWindow& window, Button& button, const std::string& buttonName,
                                        const Services::Values& aParams) {
    // The name is read once, now; the subscription doesn't hold the window.
    return BindAnalytics(button, window.WindowName(), buttonName, aParams);
}

}  // namespace Vrumble
