#pragma once

#include "core/Vrumble.h"
#include "engine/types/Json.h"

namespace Vrumble {

/// Values to text, in the two forms that files have.
class Serializers {
public:
    template <class T>
    static std::string JsonGeneral(const T& data) {
        return GeneralJson::Write(data);
    }
    template <class T>
    static std::string JsonPlain(const T& data) {
        return PlainJson::Write(data);
    }
};

}  // namespace Vrumble
