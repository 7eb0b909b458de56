#pragma once

#include <functional>

#include "engine/platform/services/Service.h"

namespace Engine::Services {

/// Asks players for a review in the shop that the game came from.
class Reviews : public Service<Reviews> {
public:
    struct Answer {
        std::string errorCode = "NoError";
        std::string information;  ///< about the review to come; for logs
    };
    virtual void Request(std::function<void(const Answer&)> done) = 0;

    static Reviews& StandIn();
};

}  // namespace Engine::Services
