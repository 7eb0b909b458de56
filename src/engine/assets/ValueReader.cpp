/*
 * Turns the JSON of a designer's file into the fields of objects, guided by their type
 * information. ReadFields sends members to ReadField, which finds where the value belongs, and
 * ReadValue lets PlainJson read it under rules that lead back to ReadSpecial for the forms of
 * designers' files. Values inside such a form go through ReadValue again, so the two sides call
 * each other down to the innermost value. References and the targets of calls share one path:
 * FindTargets lists what a name may mean, and Choose picks the one that fits. Whatever doesn't fit
 * ends in `file.Fail`, and the code after it relies on never being reached.
 */
#include "engine/assets/ValueReader.h"

#include <algorithm>
#include <charconv>
#include <nlohmann/json.hpp>

#include "engine/assets/AssetReference.h"
#include "engine/assets/Assets.h"
#include "engine/base/Error.h"
#include "engine/events/EventList.h"
#include "engine/math/Color.h"
#include "engine/math/Quaternion.h"
#include "engine/types/Scratch.h"

namespace Engine {
namespace {

/// `#Body/Panel:Shaker[1]` taken apart.
struct ObjectPath {
    std::string_view object;
    std::string_view component;
    std::optional<std::size_t> index;

    // Splits at the last colon; without one, `rfind` gives npos and the whole text is the object.
    // The example, without its '#', gives "Body/Panel", "Shaker" and 1. A bracket with other text,
    // such as "[1x]", stays in the component's name. The views point into `text`, which has to
    // outlive them.
    explicit ObjectPath(std::string_view text) : object(text.substr(0, text.rfind(':'))) {
        if (object.size() == text.size()) return;
        component = text.substr(object.size() + 1);
        const std::size_t bracket = component.find('[');
        if (bracket == std::string_view::npos || !component.ends_with(']')) return;
        std::size_t number = 0;
        const char* end = component.data() + component.size() - 1;
        if (std::from_chars(component.data() + bracket + 1, end, number).ptr != end) return;
        index = number;
        component = component.substr(0, bracket);
    }
};

// Computed fields don't count, since the short form in ReadSpecial writes straight to a field's
// offset.
bool IsNumber(const FieldInfo& field) {
    const TypeKind kind = field.type().kind;
    return (kind == TypeKind::Real || kind == TypeKind::Integer) && !field.IsComputed();
}

// Fields of the bases come first, and a ", " follows every name, also the last; ReadField cuts
// that one off.
std::string FieldNames(const TypeInfo& type) {
    std::string names;
    for (const BaseInfo& base : type.bases) names += FieldNames(base.type());
    for (const FieldInfo& field : type.fields)
        if (!field.readOnly) names.append(field.name).append(", ");
    return names;
}

}  // namespace

void ValueReader::ReadFields(const JsonValue& json, Object& object,
                             std::initializer_list<std::string_view> passedOver) const {
    for (auto member = json.begin(); member != json.end(); ++member)
        if (std::ranges::find(passedOver, member.key()) == passedOver.end()) ReadField(*member, object, member.key());
}

void ValueReader::ReadField(const JsonValue& json, Object& object, std::string_view fieldName) const {
    const TypeInfo& type = object.GetType();
    void* part = type.fromObject(&object);
    const FieldInfo* field = type.FindField(fieldName, part);
    if (!field || field->readOnly) {
        std::string known = FieldNames(type);
        known = known.empty() ? "none" : known.substr(0, known.size() - 2);
        file.Fail(json, std::string(type.name) + " has no such field to set; its fields: " + known);
    }
    // A computed field has no place in memory to read into. Its current value is copied to a
    // scratch value first, so reading starts from what the field holds, as it does for a stored
    // one.
    if (field->IsComputed()) {
        const Scratch value(field->type());
        field->get(part, value.Get());
        ReadValue(json, field->type(), value.Get());
        // Only the setter stands in here: its DataError knows no place in the file, while errors
        // from ReadValue already carry theirs.
        try {
            field->set(part, value.Get());
        } catch (const DataError& error) {
            file.Fail(json, error.what());
        }
    } else {
        ReadValue(json, field->type(), static_cast<char*>(part) + field->offset);
    }
}

void ValueReader::ReadValue(const JsonValue& json, const TypeInfo& type, void* value) const {
    // The lambdas hold `this`, and the rules live only as long as this call.
    const PlainJson::DesignerRules rules{
        .read = [this](const JsonValue& part, const TypeInfo& partType,
                       void* place) { return ReadSpecial(part, partType, place); },
        .refuse = [this](const JsonValue& place, const std::string& problem) { file.Fail(place, problem); },
    };
    PlainJson::ReadValue(json, type, value, &rules);
}

const TypeInfo& ValueReader::ReadType(const JsonValue& json, const TypeInfo& base) const {
    const auto name = Read<std::string>(json);
    const TypeInfo* type = FindType(name);
    if (!type) file.Fail(json, "there is no type '" + name + "'");
    // A class that fits but can't be made, having no `create`, is refused with the same message.
    if (!type->Is(base) || !type->create)
        file.Fail(json, name + " can't stand here: it is no " + std::string(base.name));
    return *type;
}

// The order of the checks matters. References come before the check for null because null clears
// them, and optional and custom values leave before it so that PlainJson decides about null. False
// hands the value to PlainJson.
bool ValueReader::ReadSpecial(const JsonValue& json, const TypeInfo& type, void* value) const {
    if (type.kind == TypeKind::Reference) return ReadReference(json, *type.reference, value), true;
    if (type.kind == TypeKind::EventList) return ReadCalls(json, type, value), true;
    if (type.kind == TypeKind::Optional || type.kind == TypeKind::Custom) return false;
    if (json.is_null()) file.Fail(json, "needs a value; leave it out for the default");

    if (type.kind == TypeKind::Map) {
        // The designer's entries replace the default ones, as those of a list do.
        type.map->clear(value);
        return false;
    }
    // The asset has to exist but isn't loaded here. The reference keeps the path without its "@".
    if (&type == &TypeOf<AssetReference>()) {
        const auto text = Read<std::string>(json);
        if (!text.starts_with('@')) file.Fail(json, "expected \"@\" and the path of an asset");
        if (!Assets::Exists(text.substr(1))) file.Fail(json, "there is no asset '" + text.substr(1) + "'");
        *static_cast<AssetReference*>(value) = AssetReference(text.substr(1));
        return true;
    }
    // Written as a Vector3 of Euler angles, in whatever form that type takes, not as the four
    // parts of a quaternion.
    if (&type == &TypeOf<Quaternion>()) {
        *static_cast<Quaternion*>(value) = Quaternion::Euler(Read<Vector3>(json));
        return true;
    }
    if (&type == &TypeOf<Color>() && json.is_string()) return ReadColor(json, *static_cast<Color*>(value)), true;
    if (!json.is_array()) return false;
    if (type.kind == TypeKind::Pair) {
        if (json.size() != 2) file.Fail(json, "expected two values");
        ReadValue(json[0], type.pair->first(), type.pair->firstOf(value));
        ReadValue(json[1], type.pair->second(), type.pair->secondOf(value));
        return true;
    }
    // Numbers in [ ] fill the fields in the order in which the type lists them.
    if (type.kind == TypeKind::Record && std::ranges::all_of(type.fields, IsNumber)) {
        // A colour may leave out its alpha.
        const bool fits = json.size() == type.fields.size() || (&type == &TypeOf<Color>() && json.size() == 3);
        if (!fits) file.Fail(json, "expected " + std::to_string(type.fields.size()) + " numbers");
        // Runs over the numbers given, not the fields: [1, 0, 0] for a colour leaves the alpha as
        // it was.
        for (std::size_t i = 0; i < json.size(); ++i)
            ReadValue(json[i], type.fields[i].type(), static_cast<char*>(value) + type.fields[i].offset);
        return true;
    }
    return false;
}

// Needs a JSON string, which ReadSpecial has checked.
void ValueReader::ReadColor(const JsonValue& json, Color& color) const {
    const std::string& text = json.get_ref<const std::string&>();
    std::uint32_t channels = 0;
    const char* const end = text.data() + text.size();
    const bool isHex = text.starts_with('#') && std::from_chars(text.data() + 1, end, channels, 16).ptr == end;
    // The '#' and six or eight digits. The length also refuses longer numbers, which wouldn't fit
    // into 32 bits.
    if (!isHex || (text.size() != 7 && text.size() != 9)) file.Fail(json, "expected a colour such as \"#FF6A13\"");
    // Six digits get a full alpha: "#FF6A13" becomes 0xFF6A13FF, so red is 255 / 255 = 1, green
    // 106 / 255, blue 19 / 255 and alpha 1.
    if (text.size() == 7) channels = channels << 8 | 0xff;
    const auto channel = [&](int shift) { return float(channels >> shift & 0xff) / 255; };
    color = {channel(24), channel(16), channel(8), channel(0)};
}

std::vector<Object*> ValueReader::FindTargets(const JsonValue& json, const TypeInfo* wanted) const {
    const auto text = Read<std::string>(json);
    // `substr(1)` would throw on an empty text, which should reach the message below instead.
    const std::string_view name = std::string_view(text).substr(text.empty() ? 0 : 1);
    SceneObject* owner = nullptr;
    if (text.starts_with('@')) {
        Object* asset = Assets::Load(name, wanted ? *wanted : TypeOf<Object>());
        // Null for an asset that does exist is no error yet: it goes on as the only target, and
        // Choose reports that it doesn't fit.
        if (!asset && !Assets::Exists(name)) file.Fail(json, "there is no asset '" + std::string(name) + "'");
        owner = dynamic_cast<SceneObject*>(asset);
        if (!owner) return {asset};
    } else if (text.starts_with('#')) {
        Object& object = Find(json, name);
        owner = dynamic_cast<SceneObject*>(&object);
        if (!owner) return {&object};
    } else {
        file.Fail(json, "expected \"@\" and the path of an asset, or \"#\" and the name of an object");
    }
    // The scene object has to come first, since Choose prefers the front. The list is never empty,
    // which Choose needs, too.
    std::vector<Object*> targets{owner};
    targets.insert(targets.end(), owner->Components().begin(), owner->Components().end());
    return targets;
}

// Takes the path without its '#'. With ":Shaker" the object's part is empty, which names the
// object that holds the value, so the component is sought there.
Object& ValueReader::Find(const JsonValue& place, std::string_view path) const {
    if (!names) file.Fail(place, "only templates and scenes have objects that '#' can name");
    const ObjectPath parts(path);
    SceneObject& object = names->Find(place, parts.object);
    if (parts.component.empty()) return object;
    return FindComponent(place, object, parts.component, parts.index);
}

Component& ValueReader::FindComponent(const JsonValue& json, const SceneObject& object, std::string_view typeName,
                                      std::optional<std::size_t> index) const {
    const TypeInfo* type = FindType(typeName);
    if (!type) file.Fail(json, "there is no type '" + std::string(typeName) + "'");
    // Components of derived types count as well, and the index counts among these matches alone:
    // [1] is the second match, wherever it stands in the object.
    std::vector<Component*> found;
    for (Component* component : object.Components())
        if (component->GetType().Is(*type)) found.push_back(component);
    const std::string count =
        "'" + object.Name() + "' has " + std::to_string(found.size()) + " of " + std::string(typeName);
    // Without an index this asks for the first, so it also catches that there is none.
    if (index.value_or(0) >= found.size()) file.Fail(json, count);
    if (!index && found.size() > 1) file.Fail(json, count + "; choose one with [0] at the end");
    return *found[index.value_or(0)];
}

/// The scene object or asset itself where it fits, else its one component that does.
template <class Fits>
Object& ValueReader::Choose(const JsonValue& json, const std::vector<Object*>& targets, const std::string& need,
                            Fits fits) const {
    std::vector<Object*> fitting;
    for (Object* target : targets) {
        if (target && fits(*target)) fitting.push_back(target);
        // The front wins at once, even if components would fit as well; only among components can
        // the choice be unclear.
        if (target == targets.front() && !fitting.empty()) return *target;
    }
    if (fitting.empty()) file.Fail(json, "this " + need);
    if (fitting.size() > 1)
        file.Fail(json, "more than one component of this would fit; add ':' and a component's type");
    return *fitting.front();
}

void ValueReader::ReadReference(const JsonValue& json, const ReferenceAccess& reference, void* value) const {
    if (json.is_null()) {
        reference.set(value, nullptr);
        return;
    }
    const TypeInfo* wanted = reference.target ? &reference.target() : nullptr;
    // `set` serves as the test and tells whether the object fits, so trying the targets may
    // already write to `value`.
    Object& target = Choose(json, FindTargets(json, wanted), "is no " + std::string(wanted ? wanted->name : "match"),
                            [&](Object& object) { return reference.set(value, &object); });
    // Set once more, because the last object tried need not be the chosen one.
    reference.set(value, &target);
}

void ValueReader::ReadCalls(const JsonValue& json, const TypeInfo& eventList, void* value) const {
    std::vector<BoundCall>& calls = static_cast<EventListBase*>(value)->calls;
    // The designer's calls replace the default ones instead of joining them.
    calls.clear();
    if (!json.is_array()) file.Fail(json, "expected a list of calls in [ ]");
    for (const JsonValue& call : json) {
        file.AllowOnly(call, {"target", "call", "argument"});
        const JsonValue* name = file.Member(call, "call");
        if (!name) file.Fail(call, "needs \"call\", the name of an operation");
        calls.push_back(ReadCall(call, *name, eventList.eventValue ? &eventList.eventValue() : nullptr));
    }
}

BoundCall ValueReader::ReadCall(const JsonValue& json, const JsonValue& name, const TypeInfo* eventValue) const {
    const auto operationName = Read<std::string>(name);
    Object* target = nullptr;
    const OperationInfo* operation = nullptr;
    void* part = nullptr;
    if (const JsonValue* targetName = file.Member(json, "target")) {
        target =
            &Choose(*targetName, FindTargets(*targetName, nullptr), "has no operation '" + operationName + "'",
                    [&](Object& object) { return object.GetType().FindOperation(operationName, part) != nullptr; });
        // Looked up again, since Choose returns the object but not its operation.
        operation = target->GetType().FindOperation(operationName, part);
    } else {
        // Without a dot, `type` and `operation` stay null and the message below follows. The call
        // keeps the full "Type.Operation" as its name and null as its target.
        const std::size_t dot = operationName.find('.');
        const TypeInfo* type = dot == std::string::npos ? nullptr : FindType(operationName.substr(0, dot));
        if (type) operation = type->FindOperation(operationName.substr(dot + 1), part);
        if (!operation || !operation->isStatic)
            file.Fail(name, "without a target it takes \"Type.Operation\", and one that needs no object");
    }

    const TypeInfo* type = operation->argument ? &operation->argument() : nullptr;
    const JsonValue* argument = file.Member(json, "argument");
    if (!argument) {
        // Without an argument of its own, the operation has to take exactly the type that the
        // event tells. One that takes nothing suits every event.
        if (type && eventValue && type != eventValue)
            file.Fail(name, operationName + " takes a " + std::string(type->name) + ", but the event tells a " +
                                std::string(eventValue->name) + ": add an \"argument\"");
        return BoundCall(target, operationName, "");
    }
    if (!type) file.Fail(*argument, operationName + " takes no argument");
    const Scratch value(*type);
    ReadValue(*argument, *type, value.Get());
    // Reading the argument first checks it against the type; the call then keeps it as JSON text
    // written from that value. A reference is kept as the object itself.
    if (!type->reference) return BoundCall(target, operationName, PlainJson::Write(*type, value.Get()));
    BoundCall call(target, operationName, "");
    call.argumentObject = type->reference->get(value.Get());
    return call;
}

}  // namespace Engine
