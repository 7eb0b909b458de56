#pragma once

#include "engine/platform/services/Service.h"

namespace Engine::Services {

/// Leads the player out of the game: to a web page, or into another app through its own kind of address.
class Browser : public Service<Browser> {
public:
    virtual void Open(const std::string& address) = 0;

    static Browser& StandIn();
};

}  // namespace Engine::Services
