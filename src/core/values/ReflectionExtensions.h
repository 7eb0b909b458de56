#pragma once

#include <string_view>
#include <vector>

#include "core/Vrumble.h"
#include "engine/types/TypeInfo.h"

namespace Vrumble {

/// The first field of that name in the type or, failing that, in its bases; null when there is none.
inline const FieldInfo* GetFieldRecursively(const TypeInfo& type, std::string_view name) {
    void* noObject = nullptr;
    return type.FindField(name, noObject);
}

/// The type's own fields, then those of its bases.
inline std::vector<const FieldInfo*> GetFieldsRecursively(const TypeInfo& type) {
    std::vector<const FieldInfo*> fields;
    for (const FieldInfo& field : type.fields) fields.push_back(&field);
    for (const BaseInfo& base : type.bases)
        for (const FieldInfo* field : GetFieldsRecursively(base.type())) fields.push_back(field);
    return fields;
}

}  // namespace Vrumble
