/*
 * Collects the program's type tables and answers lookups in them. At start each registration only
 * stores a getter; the first lookup by name calls the stored getters, which build any table not
 * yet built through the TypeBuilder chain, and indexes the results. A type registered after that
 * first lookup stays out of the index, so registrations have to come before it. Member lookups
 * need no index: they walk a table and its bases.
 */
#include "engine/types/TypeInfo.h"

#include <algorithm>
#include <unordered_map>

#include "engine/base/FirstUse.h"
#include "engine/types/Reflect.h"

namespace Engine {
namespace {

/// Filled while the program starts, read afterwards. It can't be a plain global: registrations of other
/// source files may run before its constructor would.
std::vector<TypeGetter>& Registered() {
    static FirstUse<std::vector<TypeGetter>> types;
    return *types;
}

const std::unordered_map<std::string_view, const TypeInfo*>& TypesByName() {
    // Allocated and not deleted, so the index also works while other static objects are destroyed
    // at exit.
    static const auto* types = [] {
        auto* result = new std::unordered_map<std::string_view, const TypeInfo*>();
        // Of two types with one name the first registered stays; AmbiguousTypeNames finds the
        // other by its differing address.
        for (const TypeGetter getter : Registered()) result->try_emplace(getter().name, &getter());
        return result;
    }();
    return *types;
}

}  // namespace

TypeRegistration::TypeRegistration(TypeGetter type) {
    // The getter isn't called here, because its table may refer to objects of other source files
    // that aren't constructed yet.
    Registered().push_back(type);
}

const TypeInfo* FindType(std::string_view name) {
    const auto& types = TypesByName();
    const auto found = types.find(name);
    return found == types.end() ? nullptr : found->second;
}

std::vector<const TypeInfo*> AllTypes() {
    std::vector<const TypeInfo*> result;
    for (const auto& [name, type] : TypesByName()) result.push_back(type);
    // The hash map has no dependable order; sorting makes the result repeatable.
    std::ranges::sort(result, {}, &TypeInfo::name);
    return result;
}

std::vector<std::string_view> AmbiguousTypeNames() {
    std::vector<std::string_view> result;
    for (const TypeGetter getter : Registered())
        if (TypesByName().at(getter().name) != &getter()) result.push_back(getter().name);
    return result;
}

bool TypeInfo::Is(const TypeInfo& other) const {
    return this == &other || std::ranges::any_of(bases, [&](const BaseInfo& base) { return base.type().Is(other); });
}

// The type's own fields hide those of its bases, which are searched depth first in listed order.
// `object` changes only on success, and a null one stays null, so the search also works without an
// object.
const FieldInfo* TypeInfo::FindField(std::string_view fieldName, void*& object) const {
    for (const FieldInfo& field : fields)
        if (field.name == fieldName) return &field;
    for (const BaseInfo& base : bases) {
        void* part = object ? base.upcast(object) : nullptr;
        if (const FieldInfo* field = base.type().FindField(fieldName, part)) {
            object = part;
            return field;
        }
    }
    return nullptr;
}

const OperationInfo* TypeInfo::FindOperation(std::string_view operationName, void*& object) const {
    for (const OperationInfo& operation : operations)
        if (operation.name == operationName) return &operation;
    for (const BaseInfo& base : bases) {
        void* part = object ? base.upcast(object) : nullptr;
        if (const OperationInfo* operation = base.type().FindOperation(operationName, part)) {
            object = part;
            return operation;
        }
    }
    return nullptr;
}

std::string TypeInfo::ValueName(std::int64_t value) const {
    const auto found = std::ranges::find(values, value, &EnumerationValue::value);
    return found == values.end() ? std::to_string(value) : std::string(found->name);
}

TypeBuilder&& TypeBuilder::Field(std::string_view name, std::size_t offset, TypeGetter fieldType) && {
    return std::move(*this).AddField({.name = name, .type = fieldType, .offset = offset});
}

TypeBuilder&& TypeBuilder::AddField(FieldInfo field) && {
    type.fields.push_back(field);
    return std::move(*this);
}

TypeBuilder&& TypeBuilder::Needed(std::size_t offset) && {
    // Matches by offset, so the field must already be in the table. A computed field keeps the
    // default offset 0 unless one is set; without the second test, a needed member at offset 0
    // would mark it too.
    for (FieldInfo& field : type.fields)
        if (field.offset == offset && !field.IsComputed()) field.isNeeded = true;
    return std::move(*this);
}

TypeBuilder&& TypeBuilder::Converter(const JsonConverter* converter) && {
    // Applies to the field added last, so it must directly follow one; with no fields, `back()` is
    // undefined.
    type.fields.back().converter = converter;
    return std::move(*this);
}

TypeBuilder&& TypeBuilder::TypeConverter(const JsonConverter* converter) && {
    type.converter = converter;
    return std::move(*this);
}

TypeBuilder&& TypeBuilder::Value(std::string_view name, std::int64_t value) && {
    type.values.push_back({name, value});
    return std::move(*this);
}

TypeBuilder&& TypeBuilder::Hooks(std::uint32_t hooks) && {
    type.hooks = hooks;
    return std::move(*this);
}

TypeBuilder&& TypeBuilder::CreationOrder(int order) && {
    type.creationOrder = order;
    return std::move(*this);
}

TypeBuilder&& TypeBuilder::AddBase(BaseInfo base) && {
    type.bases.push_back(base);
    // The first base with an order other than 0 decides: bases with 0, -10 and 5 give -10. A
    // CreationOrder call later in the chain replaces it.
    if (type.creationOrder == 0) type.creationOrder = base.type().creationOrder;
    return std::move(*this);
}

TypeBuilder&& TypeBuilder::AddOperation(OperationInfo operation) && {
    type.operations.push_back(operation);
    return std::move(*this);
}

const TypeInfo& TypeTraits<std::string>::Get() {
    // Static because the type keeps a pointer to it. The view from `get` points into the string
    // and ends when that changes.
    static const TextAccess access{
        .get = [](const void* text) -> std::string_view { return *static_cast<const std::string*>(text); },
        .set = [](void* text, std::string_view value) { static_cast<std::string*>(text)->assign(value); },
    };
    static const TypeInfo type =
        Detail::MakeType<std::string>("text", TypeKind::Text, [](TypeInfo& info) { info.text = &access; });
    return type;
}

}  // namespace Engine
