#pragma once

#include <initializer_list>
#include <optional>
#include <string_view>
#include <vector>

#include "engine/assets/DesignerFile.h"
#include "engine/scene/Object.h"

namespace Engine {

class BoundCall;
class SceneObject;
struct Color;

/// What `#` can name at one place of a designer's file.
class ObjectNames {
public:
    virtual ~ObjectNames() = default;
    /// "Panel", "Body/Panel", or "" for the object that holds the value. Raises DataError unless it is exactly one.
    virtual SceneObject& Find(const JsonValue& place, std::string_view path) const = 0;
};

/// Reads what a designer wrote into the fields of assets and components. `resources/README.md` describes the forms.
/// Stricter than stored JSON: everything that doesn't fit raises DataError with its place.
class ValueReader {
public:
    /// Without names, `#` is an error. Both arguments have to outlive the reader.
    explicit ValueReader(const DesignerFile& file, const ObjectNames* names = nullptr) : file(file), names(names) {}

    /// Every member is a field, apart from those passed over.
    void ReadFields(const JsonValue& json, Object& object, std::initializer_list<std::string_view> passedOver) const;
    void ReadField(const JsonValue& json, Object& object, std::string_view field) const;
    void ReadValue(const JsonValue& json, const TypeInfo& type, void* value) const;
    template <class T>
    T Read(const JsonValue& json) const {
        T value{};
        ReadValue(json, TypeOf<T>(), &value);
        return value;
    }

    /// The object or component that "#" and the path would name.
    Object& Find(const JsonValue& place, std::string_view path) const;
    /// The name of a class that can be made and that is a `base`.
    const TypeInfo& ReadType(const JsonValue& json, const TypeInfo& base) const;

private:
    /// The forms that stored JSON doesn't know. True when it has read the value.
    bool ReadSpecial(const JsonValue& json, const TypeInfo& type, void* value) const;
    void ReadColor(const JsonValue& json, Color& color) const;
    void ReadReference(const JsonValue& json, const ReferenceAccess& reference, void* value) const;
    void ReadCalls(const JsonValue& json, const TypeInfo& eventList, void* value) const;
    BoundCall ReadCall(const JsonValue& json, const JsonValue& name, const TypeInfo* eventValue) const;

    /// What a reference may mean: an asset or component alone, or a scene object followed by its components.
    std::vector<Object*> FindTargets(const JsonValue& json, const TypeInfo* wanted) const;
    Component& FindComponent(const JsonValue& json, const SceneObject& object, std::string_view typeName,
                             std::optional<std::size_t> index) const;
    template <class Fits>
    Object& Choose(const JsonValue& json, const std::vector<Object*>& targets, const std::string& need,
                   Fits fits) const;

    const DesignerFile& file;
    const ObjectNames* names;
};

}  // namespace Engine
