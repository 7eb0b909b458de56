/*
 * Resolves a written name into something that can be read and written as up to four floats. The
 * constructor parses and checks the text once, without an object at hand. FindTarget then looks up
 * the object or component below a root, and Read and Write expect what it returned for the same
 * field. Values pass through ToChannels and FromChannels, so Blend works on floats whatever the
 * type is. An object's own fields go through a small table, those of components through the type
 * information.
 */
#include "engine/animation/AnimatedField.h"

#include <cctype>
#include <cmath>
#include <span>

#include "engine/base/Error.h"
#include "engine/scene/SceneObject.h"
#include "engine/types/Scratch.h"

namespace Engine {
namespace {

using Channels = AnimatedField::Channels;

// Integers must have four bytes, because ReadNumber and WriteNumber access them as `std::int32_t`.
bool IsAnimatable(const TypeInfo& type) {
    return type.kind == TypeKind::Boolean || type.kind == TypeKind::Real ||
           (type.kind == TypeKind::Integer && type.size == sizeof(std::int32_t));
}

float ReadNumber(const TypeInfo& type, const void* value) {
    if (type.kind == TypeKind::Boolean) return *static_cast<const bool*>(value) ? 1 : 0;
    if (type.kind == TypeKind::Integer) return static_cast<float>(*static_cast<const std::int32_t*>(value));
    return type.size == sizeof(float) ? *static_cast<const float*>(value)
                                      : static_cast<float>(*static_cast<const double*>(value));
}

// Takes numbers between two keys as well: a flag turns true from 0.5 on, and an integer is
// rounded, so 2.5 becomes 3.
void WriteNumber(const TypeInfo& type, void* value, float number) {
    if (type.kind == TypeKind::Boolean) {
        *static_cast<bool*>(value) = number >= 0.5f;
    } else if (type.kind == TypeKind::Integer) {
        *static_cast<std::int32_t*>(value) = static_cast<std::int32_t>(std::lround(number));
    } else if (type.size == sizeof(float)) {
        *static_cast<float*>(value) = number;
    } else {
        *static_cast<double*>(value) = number;
    }
}

// Accepts a single number or a flat record of one to four numbers. Computed fields inside a record
// are refused, since the conversions reach its fields by offset.
bool ConsistsOfNumbers(const TypeInfo& type) {
    if (IsAnimatable(type)) return true;
    if (type.kind != TypeKind::Record || type.fields.empty() || type.fields.size() > Channels().size()) return false;
    for (const FieldInfo& field : type.fields)
        if (field.IsComputed() || !IsAnimatable(field.type())) return false;
    return true;
}

// The reverse of ToChannels. `value` must already be a living object of this type, as fields are
// assigned in place.
void FromChannels(const TypeInfo& type, void* value, const Channels& channels) {
    if (IsAnimatable(type)) return WriteNumber(type, value, channels[0]);
    for (std::size_t i = 0; i < type.fields.size(); ++i)
        WriteNumber(type.fields[i].type(), static_cast<char*>(value) + type.fields[i].offset, channels[i]);
}

// Searches depth first and tries the whole path at a place before going into its children, so
// "Body/Lamp" is found even if "Body" isn't directly below the root.
const Transform* FindBelow(const Transform& place, std::string_view path) {
    if (const Transform* found = place.Find(path)) return found;
    for (const Transform* child : place.Children())
        if (const Transform* found = FindBelow(*child, path)) return found;
    return nullptr;
}

}  // namespace

/// Angles are kept as such, so that a thing can turn by more than half a circle between two keys.
struct AnimatedField::OwnField {
    std::string_view name;
    TypeGetter type;
    Channels (*read)(const Transform& place);
    void (*write)(Transform& place, const Channels& value);
    bool isAngle = false;
};

// The result points into a static table, so it can be kept. Null means that the name isn't one of
// the object's own.
const AnimatedField::OwnField* AnimatedField::FindOwn(std::string_view name) {
    static constexpr auto ToChannels = [](Vector3 v) { return Channels{v.x, v.y, v.z}; };
    static constexpr auto ToVector = [](const Channels& c) { return Vector3(c[0], c[1], c[2]); };
    static constexpr std::array Fields{
        OwnField{"position", &TypeOf<Vector3>, [](const Transform& t) { return ToChannels(t.LocalPosition()); },
                 [](Transform& t, const Channels& value) { t.SetLocalPosition(ToVector(value)); }},
        OwnField{"rotation", &TypeOf<Vector3>,
                 [](const Transform& t) { return ToChannels(t.LocalRotation().EulerAngles()); },
                 [](Transform& t, const Channels& value) { t.SetLocalRotation(Quaternion::Euler(ToVector(value))); },
                 true},
        OwnField{"scale", &TypeOf<Vector3>, [](const Transform& t) { return ToChannels(t.LocalScale()); },
                 [](Transform& t, const Channels& value) { t.SetLocalScale(ToVector(value)); }},
        OwnField{"active", &TypeOf<bool>,
                 [](const Transform& t) { return Channels{t.Owner().IsActiveSelf() ? 1.f : 0.f}; },
                 [](Transform& t, const Channels& value) { t.Owner().SetActive(value[0] >= 0.5f); }},
    };
    for (const OwnField& each : Fields)
        if (each.name == name) return &each;
    return nullptr;
}

AnimatedField::AnimatedField(std::string written) : text(std::move(written)) {
    std::string_view rest = text;
    // Splits at the last colon: "Body/Lamp:Light.color" gives the path "Body/Lamp" and the rest
    // "Light.color". Without a colon the path stays empty.
    if (const std::size_t colon = rest.rfind(':'); colon != std::string_view::npos) {
        objectPath = rest.substr(0, colon);
        rest.remove_prefix(colon + 1);
    }
    const std::size_t dot = rest.find('.');
    if (dot == std::string_view::npos) {
        own = FindOwn(rest);
        if (!own)
            throw DataError(
                "an object's own fields are position, rotation, scale and active; those of a component "
                "are written Component.field");
        return;
    }
    component = FindType(rest.substr(0, dot));
    if (!component || !component->Is(TypeOf<Component>()))
        throw DataError("there is no component '" + std::string(rest.substr(0, dot)) + "'");
    const std::string name(rest.substr(dot + 1));
    // There is no object yet, just a type to ask, so the lookups get a null pointer.
    void* nowhere = nullptr;
    field = component->FindField(name, nowhere);
    if (!field || field->readOnly)
        throw DataError("a " + std::string(component->name) + " has no field '" + name + "' to set");
    if (!ConsistsOfNumbers(field->type())) throw DataError("'" + name + "' doesn't consist of numbers");
    // A computed field is written through its own `set`, so it needs no operation.
    if (field->IsComputed()) return;
    // `intensity` has SetIntensity, `isTrigger` has SetTrigger.
    const bool isFlag = name.size() > 2 && name.starts_with("is") && std::isupper(static_cast<unsigned char>(name[2]));
    std::string setterName = "Set" + name.substr(isFlag ? 2 : 0);
    // Index 3 is the first letter after "Set".
    setterName[3] = static_cast<char>(std::toupper(static_cast<unsigned char>(setterName[3])));
    setter = component->FindOperation(setterName, nowhere);
    // Write hands over a value of exactly the field's type, so an operation with another argument,
    // or none, can't be used.
    if (setter && (!setter->argument || &setter->argument() != &field->type())) setter = nullptr;
}

const TypeInfo& AnimatedField::ValueType() const {
    return own ? own->type() : field->type();
}

// `value` must be of ValueType. Channels that the type doesn't use stay 0, and so they stay in
// Blend.
Channels AnimatedField::ToChannels(const void* value) const {
    const TypeInfo& type = ValueType();
    Channels result{};
    if (IsAnimatable(type)) {
        result[0] = ReadNumber(type, value);
        return result;
    }
    for (std::size_t i = 0; i < type.fields.size(); ++i)
        result[i] = ReadNumber(type.fields[i].type(), static_cast<const char*>(value) + type.fields[i].offset);
    return result;
}

// For an object's own field the target is its Transform, on which the casts in Read and Write
// rely. Otherwise it is the first component of the named type or one derived from it.
Object* AnimatedField::FindTarget(const Transform& root) const {
    const Transform* place = objectPath.empty() ? &root : FindBelow(root, objectPath);
    if (!place || own) return const_cast<Transform*>(place);
    for (Component* each : place->Owner().Components())
        if (each->GetType().Is(*component)) return each;
    return nullptr;
}

Channels AnimatedField::Read(Object& target) const {
    if (own) return own->read(static_cast<Transform&>(target));
    void* part = target.GetType().fromObject(&target);
    // The field is known already; the call is made for `part`, which it adjusts to where the
    // field's offset counts from.
    target.GetType().FindField(field->name, part);
    if (!field->IsComputed()) return ToChannels(static_cast<char*>(part) + field->offset);
    const Scratch value(field->type());
    field->get(part, value.Get());
    return ToChannels(value.Get());
}

// Tries the ways in a fixed order: the object's own writer, the `Set…` operation, the memory of a
// stored field, and last the `set` of a computed one.
void AnimatedField::Write(Object& target, const Channels& channels) const {
    if (own) return own->write(static_cast<Transform&>(target), channels);
    const TypeInfo& type = target.GetType();
    void* part = type.fromObject(&target);
    if (setter) {
        const Scratch value(field->type());
        FromChannels(field->type(), value.Get(), channels);
        type.FindOperation(setter->name, part);
        return setter->invoke(part, value.Get());
    }
    type.FindField(field->name, part);
    if (!field->IsComputed()) return FromChannels(field->type(), static_cast<char*>(part) + field->offset, channels);
    const Scratch value(field->type());
    FromChannels(field->type(), value.Get(), channels);
    field->set(part, value.Get());
}

Channels AnimatedField::Blend(const Channels& from, const Channels& to, float part) const {
    Channels result;
    for (std::size_t i = 0; i < result.size(); ++i) {
        const float way = to[i] - from[i];
        // The remainder lies between -180 and 180. From 350 to 10 degrees the way is -340, which
        // becomes 20, so half of it gives 360 and not 180.
        result[i] = from[i] + (own && own->isAngle ? std::remainder(way, 360.f) : way) * part;
    }
    return result;
}

}  // namespace Engine
