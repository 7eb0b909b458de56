#pragma once

#include <memory>

#include "economy/rewards/IReward.h"
#include "engine/assets/Assets.h"

namespace Vrumble {

/// A reward that a designer has written down. Code makes such assets, too, where one has to stand for what it has
/// computed; those last as long as somebody shares them.
class BaseScriptableReward : public Asset,
                             public virtual IShowableReward,
                             public std::enable_shared_from_this<BaseScriptableReward> {
    DECLARE_TYPE(BaseScriptableReward)
public:
    /// Keeps an asset alive that code has made; a designer's is lent.
    std::shared_ptr<BaseScriptableReward> Share() {
        return weak_from_this().expired() ? Lend(*this) : shared_from_this();
    }

protected:
    BaseScriptableReward() = default;

    template <class T>
    static std::shared_ptr<T> Make() {
        return std::shared_ptr<T>(Assets::Create<T>(std::string(TypeOf<T>().name)));
    }
};

}  // namespace Vrumble
