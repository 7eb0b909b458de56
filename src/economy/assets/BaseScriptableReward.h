#pragma once

#include <memory>

#include "economy/rewards/IReward.h"
#include "engine/assets/Assets.h"

namespace Vrumble {

/// A reward that a designer has written down. Code makes such assets, too, where one has to stand for what it has
/// computed; those last as long as somebody shares them.
class BaseScriptableReward : public Asset, public virtual IShowableReward {
    DECLARE_TYPE(BaseScriptableReward)

protected:
    BaseScriptableReward() = default;

    template <class T>
    static std::shared_ptr<T> Make() {
        return std::shared_ptr<T>(Assets::Create<T>(std::string(TypeOf<T>().name)));
    }
};

}  // namespace Vrumble
