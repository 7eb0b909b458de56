#pragma once

#include <functional>

#include "engine/types/TypeInfo.h"

namespace Engine {

/// Copies the fields of the type and of all its bases; what the type table doesn't list stays as it is. Each field
/// is copied as its own type does it. Computed members go through their reader and writer, the read-only ones stay.
void CopyFields(const TypeInfo& type, void* to, const void* from);

/// Sees the place of one handle; it may store another object there.
using ReferenceVisitor = std::function<void(const ReferenceAccess& access, void* handle)>;

/// Walks every handle in the fields of the type and of all its bases, those in records, lists, maps and the targets
/// of designer-bound calls included. Handles in the keys of maps are passed over.
void VisitReferences(const TypeInfo& type, void* object, const ReferenceVisitor& visit);

}  // namespace Engine
