#pragma once

#include <memory>
#include <string>

#include "core/Vrumble.h"
#include "engine/assets/Asset.h"

namespace Vrumble::WeaponSystem {

class IAttackProvider;

/// The kind of attack that a designer picks for a weapon.
class AttackProviderCreator : public Asset {
    DECLARE_TYPE(AttackProviderCreator)
public:
    /// A provider that shares nothing with earlier ones.
    virtual std::shared_ptr<IAttackProvider> Create() const = 0;
    /// What keeps its providers from working; "" when nothing does.
    virtual std::string FindFault() const { return ""; }

protected:
    AttackProviderCreator() = default;
};

}  // namespace Vrumble::WeaponSystem
