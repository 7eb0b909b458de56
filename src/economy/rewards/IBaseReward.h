#pragma once

#include <cstdint>
#include <string>

#include "economy/kinds/WealthType.h"
#include "economy/rewards/IReward.h"

namespace Vrumble {

/// A reward of exactly one kind: what is left when every pack is unpacked.
class IBaseReward : public virtual IShowableReward {
public:
    /// Null when the name that is stored for it matches no kind.
    virtual RewardType* Type() const = 0;
};

/// An amount of one kind of wealth.
class ICountableReward : public virtual IBaseReward {
public:
    WealthType* Type() const override = 0;
    virtual std::int64_t Amount() const = 0;
    virtual void SetAmount(std::int64_t value) = 0;
};

/// Something that is gained once and then owned.
class IUniqueReward : public virtual IBaseReward {
public:
    UniqueRewardType* Type() const override = 0;
    virtual std::string RewardName() const = 0;
    virtual void SetRewardName(std::string value) = 0;
};

/// A reward for one car.
class ITargetedReward : public virtual IBaseReward {
public:
    /// The car's model name.
    virtual std::string Target() const = 0;
};

/// A reward that a designer has stored by the name of its kind.
class ISerializableReward {
public:
    virtual ~ISerializableReward() = default;
    virtual std::string TypeName() const = 0;
};

using BaseRewardList = std::vector<std::shared_ptr<IBaseReward>>;
using CountableRewardList = std::vector<std::shared_ptr<ICountableReward>>;

}  // namespace Vrumble
