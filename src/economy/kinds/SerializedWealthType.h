#pragma once

#include <string>
#include <utility>

#include "economy/rewards/IBaseReward.h"
#include "engine/base/Text.h"

namespace Vrumble {

/// A countable kind in designer data, by its full name.
class SerializedWealthType : public ISerializableReward {
    DECLARE_RECORD(SerializedWealthType)

public:
    SerializedWealthType() = default;
    SerializedWealthType(std::string typeName) : typeName(std::move(typeName)) {}
    SerializedWealthType(const WealthType& type) : typeName(type.FullName()) {}

    /// Null for a name that no kind has.
    WealthType* Type() const { return WealthType::FromName(typeName); }
    operator WealthType*() const { return Type(); }

    std::string TypeName() const override { return typeName; }
    void TrimTypeName() { typeName = std::string(Trim(typeName)); }

private:
    std::string typeName;
};

}  // namespace Vrumble
