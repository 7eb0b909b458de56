#include "ui/framework/windows/EventableWindow.h"

#include <utility>

namespace Vrumble {

DEFINE_TYPE(EventableWindow, BASES(SimpleWindow))

void EventableWindow::Log_EventClick(const std::string& buttonName, const Services::Values& aParams) {
    LOG_UIEVENT::CLICK(buttonName, WindowName(), aParams);
}

void EventableWindow::NoteShowing(bool isShowing) {
    // Every window is hidden once when it is made.
    if (std::exchange(isOpen, isShowing) == isShowing) return;
    isShowing ? LOG_UIEVENT::OPEN(WindowName()) : LOG_UIEVENT::CLOSE(WindowName());
}

}  // namespace Vrumble
