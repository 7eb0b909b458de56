/*
 * Registers the common base of the providers and puts PushLogPrefix before what they log, as the
 * dispatcher does with its own lines.
 */
#include "app/notifications/PushNotificationProvider.h"

#include "app/notifications/PushNotification.h"
#include "engine/platform/Console.h"

namespace Vrumble {

DEFINE_TYPE(PushNotificationProvider, BASES(Component))

void PushNotificationProvider::Note(const std::string& text) {
    Console::Log(PushLogPrefix + text);
}

void PushNotificationProvider::NoteError(const std::string& text) {
    Console::Error(PushLogPrefix + text);
}

}  // namespace Vrumble
