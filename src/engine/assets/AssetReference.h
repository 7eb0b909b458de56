#pragma once

#include <string>

#include "engine/types/Reflect.h"

namespace Engine {

/// Names an asset that is loaded only when somebody asks for it, see OnDemand. Designers write it like any other
/// reference, "@Sound/Theme"; stored files keep the bare path.
class AssetReference {
public:
    AssetReference() = default;
    explicit AssetReference(std::string path) : path(std::move(path)) {}

    /// The asset's path from the resource root, without extension; "" when the designer left it out. Logs show this.
    const std::string& Path() const { return path; }
    bool IsSet() const { return !path.empty(); }
    bool operator==(const AssetReference&) const = default;

private:
    std::string path;
};

template <>
struct TypeTraits<AssetReference> {
    static const TypeInfo& Get();
};

}  // namespace Engine
