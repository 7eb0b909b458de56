/*
 * Defines how an advert can end and the two ways to hear of it, a delegate or a listener.
 */
#pragma once

#include <functional>

#include "engine/types/Reflect.h"

namespace Vrumble {

/// How an advert ended.
enum class ShowResult { Failed = 0, Skipped = 1, Finished = 2 };
ENUM_NAMES(ShowResult, Failed, Skipped, Finished)

using AdShowResultDelegate = std::function<void(ShowResult)>;

// Ads wraps a listener by reference, so it must live until the result arrives.
class IAdsResultListener {
public:
    virtual ~IAdsResultListener() = default;
    virtual void HandleResult(ShowResult result) = 0;
};

}  // namespace Vrumble
