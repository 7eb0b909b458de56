/*
 * Holds the wealth rewards that designers enter in their data: a kind stored by its name and an
 * amount, with variants that add an icon, a weight or a flag for hiding. The base classes still
 * supply text, icon and gain, but they ask Type and Amount, which are overridden here to read this
 * class's own fields.
 */
#pragma once

#include <memory>
#include <string>
#include <utility>

#include "economy/kinds/SerializedWealthType.h"
#include "economy/rewards/IWeightedReward.h"
#include "economy/rewards/WealthReward.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"

namespace Vrumble {

class SerializableWealthReward_CustomIcon;

/// An amount in designer data.
class SerializableWealthReward : public WealthReward, public ISerializableReward {
    DECLARE_RECORD(SerializableWealthReward)

public:
    SerializableWealthReward() = default;
    SerializableWealthReward(SerializedWealthType type, std::int64_t amount) : type(std::move(type)), amount(amount) {}
    // When the source has no kind, the type keeps its default and only the amount is taken over.
    explicit SerializableWealthReward(const ICountableReward& countable) : amount(countable.Amount()) {
        if (const WealthType* kind = countable.Type()) type = *kind;
    }
    static SerializableWealthReward Create(const ICountableReward& countable) {
        return SerializableWealthReward(countable);
    }
    static SerializableWealthReward Create(SerializedWealthType type, std::int64_t amount) {
        return {std::move(type), amount};
    }

    WealthType* Type() const override { return type; }
    std::int64_t Amount() const override { return amount; }
    void SetAmount(std::int64_t value) override { amount = value; }
    std::string TypeName() const override { return type.TypeName(); }
    void TrimWealthTypeName() { type.TrimTypeName(); }

    SerializableWealthReward_CustomIcon ToCustomizable() const;

private:
    // BaseCountableReward has private fields of the same names, which stay null and 0 here. They
    // don't show, because Type, Amount and SetAmount are all overridden.
    SerializedWealthType type;
    std::int64_t amount = 0;
};

/// A wealth reward with an icon of its own.
class SerializableWealthReward_CustomIcon : public SerializableWealthReward {
    DECLARE_RECORD(SerializableWealthReward_CustomIcon)

public:
    using SerializableWealthReward::SerializableWealthReward;

    Sprite* GetIcon() const override { return overrideIcon ? icon.Get() : SerializableWealthReward::GetIcon(); }
    // Called on a subclass, it still makes a plain SerializableWealthReward_CustomIcon, without
    // the weight or shouldHide.
    std::shared_ptr<SerializableWealthReward_CustomIcon> Clone() const {
        return std::make_shared<SerializableWealthReward_CustomIcon>(*this);
    }

    Handle<Sprite> icon;
    bool overrideIcon = true;  ///< shows the icon above, also when there is none, instead of the kind's
};

// Defined down here because the class it returns must be complete. The result starts with
// overrideIcon on and no icon set, so the kind's icon stays hidden until overrideIcon is turned
// off.
inline SerializableWealthReward_CustomIcon SerializableWealthReward::ToCustomizable() const {
    return SerializableWealthReward_CustomIcon(type, amount);
}

/// A wealth reward with a weight for random draws.
class SerializableCustomWeightedWealth final : public SerializableWealthReward_CustomIcon, public IWeightedReward {
    // IReward is a virtual base on both sides, so the Gain inherited from the wealth reward serves
    // IWeightedReward too.
    DECLARE_RECORD(SerializableCustomWeightedWealth)

public:
    float Weight() const override { return weight; }

private:
    float weight = 1;
};

/// A wealth reward that an offer may hide.
class WealthRewardS_CI_Hideable final : public SerializableWealthReward_CustomIcon {
    DECLARE_RECORD(WealthRewardS_CI_Hideable)

public:
    bool ShouldHide() const { return shouldHide; }

private:
    bool shouldHide = false;
};

}  // namespace Vrumble
