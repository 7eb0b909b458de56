#pragma once

#include <array>
#include <string>
#include <string_view>

#include "engine/types/TypeInfo.h"

namespace Engine {

class Object;
class Transform;

/// What a clip can change: a field of a component, or an object's own place, size and activity. It is written as the
/// changes of a nested template are: "Light.intensity", "Lid:rotation", "Body/Lamp:Light.color", "active".
class AnimatedField {
public:
    /// The numbers that a value consists of, four at most. The others are 0.
    using Channels = std::array<float, 4>;

    /// Raises DataError for a type or a field that doesn't exist, or doesn't consist of numbers.
    explicit AnimatedField(std::string text);

    const std::string& Text() const { return text; }
    const TypeInfo& ValueType() const;
    Channels ToChannels(const void* value) const;

    /// The object or component that has the field: on the root itself, or the first below it of that name. Null when
    /// there is none.
    Object* FindTarget(const Transform& root) const;
    Channels Read(Object& target) const;
    /// Writes through the property's writer, or the operation `Set…` of that name, so that the component notices.
    void Write(Object& target, const Channels& value) const;
    /// Part of the way from one value to another; angles go the short way.
    Channels Blend(const Channels& from, const Channels& to, float part) const;

private:
    struct OwnField;
    static const OwnField* FindOwn(std::string_view name);

    std::string text;
    std::string objectPath;         ///< "" is the root
    const OwnField* own = nullptr;  ///< of the object itself; else the three below are set
    const TypeInfo* component = nullptr;
    const FieldInfo* field = nullptr;
    const OperationInfo* setter = nullptr;  ///< null where the field is written directly
};

}  // namespace Engine
