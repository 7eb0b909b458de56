#pragma once

#include "engine/platform/services/Service.h"

namespace Engine::Services {

/// Finds out which campaign a player came from, and what became of it.
class Attribution : public Service<Attribution> {
public:
    virtual void SendEvent(const std::string& name, const Values& values) = 0;

    static Attribution& StandIn();
};

}  // namespace Engine::Services
