#pragma once

#include "core/storage/Parsers.h"
#include "core/storage/Serializers.h"

namespace Vrumble {

/// Shortcuts for the general JSON form.
template <class T>
std::string GetJsonData(const T& data) {
    return Serializers::JsonGeneral(data);
}
template <class T>
T GetFromJson(const std::string& json) {
    return Parsers::JsonGeneral<T>(json);
}

}  // namespace Vrumble
