/*
 * Gives the providers their two events and their logging, so that a derived class has only to
 * schedule, delete and raise the events when it is ready or a reminder is accepted.
 */
#pragma once

#include <string>

#include "app/notifications/IPushNotificationProvider.h"
#include "engine/base/Error.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// What the providers of reminders have in common.
class PushNotificationProvider : public Component, public IPushNotificationProvider {
    DECLARE_TYPE(PushNotificationProvider)

public:
    Event<const PushNotification&, const std::string&>& NotificationSuccessfullyScheduled() final { return scheduled; }
    Event<>& Initialized() final { return initialized; }
    // Does nothing unless overridden, for providers that need no request of their own.
    void SendRequestForPermission() override {}

protected:
    PushNotificationProvider() = default;

    static void Note(const std::string& text);
    static void NoteError(const std::string& text);

private:
    Event<const PushNotification&, const std::string&> scheduled;
    Event<> initialized;
};

}  // namespace Vrumble
