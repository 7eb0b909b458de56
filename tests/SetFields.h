#pragma once

#include <string>

#include "engine/scene/Object.h"
#include "engine/types/Json.h"

/// Sets designer fields of a living object, private ones too, from a JSON object.
inline void SetFields(Engine::Object& object, std::string_view json) {
    Engine::PlainJson::Read(json, object.GetType(), object.GetType().fromObject(&object));
}
