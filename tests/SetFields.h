#pragma once

#include <gtest/gtest.h>

#include <nlohmann/json.hpp>
#include <string>

#include "engine/scene/Object.h"
#include "engine/types/Json.h"

/// Sets designer fields of a living object, private ones too, from a JSON object.
inline void SetFields(Engine::Object& object, std::string_view json) {
    Engine::PlainJson::Read(json, object.GetType(), object.GetType().fromObject(&object));
}

/// Points a designer field at an object, as "#Name" does in a template. Stored JSON has no form for references.
/// `shape` is the field's value with "#" for the reference, so `["#"]` for a list of one.
inline void SetReference(Engine::Object& object, const std::string& field, Engine::Object& target,
                         const Engine::JsonValue& shape = "#") {
    Engine::PlainJson::DesignerRules rules;
    rules.read = [&](const Engine::JsonValue&, const Engine::TypeInfo& type, void* value) {
        return type.reference && type.reference->set(value, &target);
    };
    rules.refuse = [](const Engine::JsonValue&, const std::string& problem) { FAIL() << problem; };
    Engine::PlainJson::ReadValue({{field, shape}}, object.GetType(), object.GetType().fromObject(&object), &rules);
}
