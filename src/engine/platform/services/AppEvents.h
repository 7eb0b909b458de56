#pragma once

#include <functional>
#include <optional>

#include "engine/platform/services/Service.h"

namespace Engine::Services {

/// Tells advertisers how players that came through them get on.
class AppEvents : public Service<AppEvents> {
public:
    virtual void Start(std::function<void()> started) = 0;
    virtual bool IsStarted() = 0;
    /// Called when the game has come to the front.
    virtual void Activate() = 0;
    virtual void AllowAdvertiserTracking(bool allowed) = 0;
    virtual void SendEvent(const std::string& name, std::optional<float> valueToSum, const Values& parameters) = 0;

    static AppEvents& StandIn();
};

}  // namespace Engine::Services
