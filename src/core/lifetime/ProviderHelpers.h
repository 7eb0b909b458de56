#pragma once

#include <functional>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "engine/scene/Object.h"

/// For objects that hand out others by type.
namespace Vrumble::ProviderHelpers {

/// Gives its object of the asked type, or null.
using ProviderDelegate = std::function<Object*(const TypeInfo&)>;

inline bool IsTypeMatch(const TypeInfo& type, const Object* object) {
    return object && object->GetType().Is(type);
}

/// The first that has the type, or null.
inline Object* GetFirstMatch(const TypeInfo& type, const std::vector<Object*>& metadatas) {
    for (Object* metadata : metadatas)
        if (IsTypeMatch(type, metadata)) return metadata;
    return nullptr;
}

inline bool HasMatch(const TypeInfo& type, Object*& match, const std::vector<Object*>& metadatas) {
    match = GetFirstMatch(type, metadatas);
    return match;
}

/// The console hears of an object that is no T.
template <class T>
bool TryCast(Object* object, T*& result) {
    result = dynamic_cast<T*>(object);
    if (!result) Console::Exception(ConversionError(Format("This is no {0}", TypeOf<T>().name)));
    return result;
}

/// `tryCast` makes an object of another type an error that the console hears of.
template <class T>
bool TryGetMetadata(const ProviderDelegate& provider, T*& metadata, bool tryCast = false) {
    Object* object = provider(TypeOf<T>());
    metadata = dynamic_cast<T*>(object);
    return metadata || (object && tryCast && TryCast(object, metadata));
}

template <class T>
T* GetMetadata(const ProviderDelegate& provider, bool tryCast = false) {
    T* metadata = nullptr;
    TryGetMetadata(provider, metadata, tryCast);
    return metadata;
}

}  // namespace Vrumble::ProviderHelpers
