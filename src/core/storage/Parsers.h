#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// Text to values. A text that can't be read is logged together with the type, and the failure goes on.
class Parsers {
public:
    /// Blanks around the text don't matter; no text gives the type's default.
    template <class T>
    static T JsonGeneral(const std::string& json) {
        T value{};
        JsonGeneral(json, TypeOf<T>(), &value);
        return value;
    }
    template <class T>
    static T JsonPlain(const std::string& json) {
        T value{};
        JsonPlain(json, TypeOf<T>(), &value);
        return value;
    }

    /// Reads into an object whose type is known only at run time.
    static void JsonGeneral(const std::string& json, const TypeInfo& type, void* value);
    static void JsonPlain(const std::string& json, const TypeInfo& type, void* value);
};

}  // namespace Vrumble
