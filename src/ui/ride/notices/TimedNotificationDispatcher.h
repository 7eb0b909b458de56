#pragma once

#include <vector>

#include "ui/framework/windows/SimpleWindow.h"

namespace Vrumble {

class IShowable;
class TimedNotification;

/// The notices of a ride, side by side. When there is no room for another one, the oldest makes way; one that says the
/// same again takes the other's place.
class TimedNotificationDispatcher final : public SimpleWindow {
    DECLARE_TYPE(TimedNotificationDispatcher)
public:
    // The notice shows for `time` seconds of game time.

    void Notify(const std::string& titleText, float time);
    void Notify(const IShowable& showable, float time);
    void ShowTimer(float time, const std::string& titleText);
    void ShowTimer(const IShowable& showable, float time);

    /// Removes all of them at once, as the end of a ride does.
    void TerminateAll();

protected:
    void OnCreate() override;

private:
    /// A view for that title, at the end of the row.
    TimedNotification& Take(const std::string& titleText);
    TimedNotification& GetAvailable(const std::string& titleText);
    TimedNotification& CreateView();
    void OnViewCompleted(TimedNotification& view);
    void ActualizeLayout();

    int maxCapacity = 2;

    Handle<TimedNotification> viewTemplate;
    std::vector<Handle<TimedNotification>> views;  ///< all there are
    std::vector<TimedNotification*> actives;       ///< in the order of the row
    std::vector<TimedNotification*> availables;    ///< hidden; the first is used next
};

}  // namespace Vrumble
