#include "ui/framework/windows/EventableWindow.h"

namespace Vrumble {

DEFINE_TYPE(EventableWindow, BASES(SimpleWindow))

void EventableWindow::Log_EventClick(const std::string& buttonName, const Services::Values& aParams) {
    LOG_UIEVENT::CLICK(buttonName, WindowName(), aParams);
}

}  // namespace Vrumble
