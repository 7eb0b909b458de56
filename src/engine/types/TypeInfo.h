#pragma once

#include <cstddef>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class Object;
struct TypeInfo;
class JsonConverter;

/// Types refer to each other through these and not by reference, so that a type may contain itself.
using TypeGetter = const TypeInfo& (*)();

enum class TypeKind : std::uint8_t {
    Boolean,
    Integer,
    Real,
    Text,
    Enumeration,
    Record,  ///< fields in declaration order; also every class derived from Object
    List,    ///< std::vector or std::array of one element type
    Map,     ///< any map; its keys are written as text
    Pair,
    Optional,    ///< a value or null
    Reference,   ///< Handle<T>: a scene object, component or asset
    EventList,   ///< designer-bound calls
    BigInteger,  ///< of any size; goes through its text form
    Custom,      ///< read and written by its converter alone, or as text where it has a text form
};

/// One stored member of a record.
struct FieldInfo {
    std::string_view name;  ///< as JSON and designer data call it
    TypeGetter type = nullptr;
    std::size_t offset = 0;
    /// Set for members that are computed instead of kept: they copy the value out of and into the object.
    void (*get)(const void* object, void* value) = nullptr;
    void (*set)(void* object, const void* value) = nullptr;
    bool readOnly = false;                     ///< written, never read
    bool isNeeded = false;                     ///< empty, 0 or less is a designer's mistake
    const JsonConverter* converter = nullptr;  ///< general JSON only

    bool IsComputed() const { return get != nullptr; }
};

struct BaseInfo {
    TypeGetter type = nullptr;
    void* (*upcast)(void* derived) = nullptr;
};

/// An operation that designer data may call by name.
struct OperationInfo {
    std::string_view name;
    TypeGetter argument = nullptr;  ///< null when it takes none
    bool isStatic = false;
    /// `target` points to the part that declares the operation, as `FindOperation` gives it; null for static ones.
    void (*invoke)(void* target, const void* argument) = nullptr;
};

/// How to walk a list without knowing its element type.
struct ListAccess {
    TypeGetter element = nullptr;
    std::size_t (*count)(const void* list) = nullptr;
    void* (*at)(void* list, std::size_t index) = nullptr;
    /// Empties the list and makes room for `count` default elements. False when its size is fixed to another one.
    bool (*resize)(void* list, std::size_t count) = nullptr;
};

/// How to walk a map, in its own order, without knowing its types.
struct MapAccess {
    TypeGetter key = nullptr;
    TypeGetter value = nullptr;
    void (*each)(const void* map, void* context,
                 void (*visit)(void* context, const void* key, const void* value)) = nullptr;
    /// The value under the key, made with its default when it is new.
    void* (*obtain)(void* map, const void* key) = nullptr;
    void (*clear)(void* map) = nullptr;
};

struct PairAccess {
    TypeGetter first = nullptr;
    TypeGetter second = nullptr;
    void* (*firstOf)(void* pair) = nullptr;
    void* (*secondOf)(void* pair) = nullptr;
};

struct OptionalAccess {
    TypeGetter value = nullptr;
    void* (*get)(void* optional) = nullptr;      ///< null when empty
    void* (*emplace)(void* optional) = nullptr;  ///< makes a default value and returns it
    void (*reset)(void* optional) = nullptr;
};

struct ReferenceAccess {
    TypeGetter target = nullptr;  ///< null when the target is an interface outside the type table
    Object* (*get)(const void* handle) = nullptr;
    /// Stores the object when it is a T; false, and no change, when it isn't. Null empties the handle.
    bool (*set)(void* handle, Object* object) = nullptr;
};

/// Texts, and things that behave like one.
struct TextAccess {
    std::string_view (*get)(const void* text) = nullptr;
    void (*set)(void* text, std::string_view value) = nullptr;
};

/// How a value other than a text looks as one: as a key of a map, or as a date.
struct TextForm {
    std::string (*write)(const void* value) = nullptr;
    /// Raises an Error for a text that it refuses.
    void (*read)(void* value, std::string_view text) = nullptr;
};

/// One value of an enumeration.
struct EnumerationValue {
    std::string_view name;
    std::int64_t value = 0;
};

/// What the program knows of a type at run time. One exists for each type, for as long as the process runs.
struct TypeInfo {
    std::string_view name;  ///< the type's own name, without namespace or outer type; stored in files
    TypeKind kind = TypeKind::Record;
    std::size_t size = 0;
    bool isSigned = false;     ///< integers and enumerations
    bool isPlainData = false;  ///< may be copied byte by byte
    std::uint32_t hooks = 0;   ///< which per-frame and notice hooks a component type overrides
    int creationOrder = 0;     ///< components of a batch are created in ascending order; inherited

    void (*construct)(void* place) = nullptr;
    void (*destroy)(void* value) = nullptr;
    void (*copy)(void* to, const void* from) = nullptr;  ///< null when the type can't be copied
    Object* (*create)() = nullptr;                       ///< concrete classes derived from Object
    void* (*fromObject)(Object* object) = nullptr;       ///< classes derived from Object
    Object* (*toObject)(void* value) = nullptr;

    std::vector<BaseInfo> bases;
    std::vector<FieldInfo> fields;  ///< declared by this type itself
    std::vector<OperationInfo> operations;
    std::vector<EnumerationValue> values;

    const ListAccess* list = nullptr;
    const MapAccess* map = nullptr;
    const PairAccess* pair = nullptr;
    const OptionalAccess* optional = nullptr;
    const ReferenceAccess* reference = nullptr;
    const TextAccess* text = nullptr;
    const TextForm* textForm = nullptr;
    TypeGetter eventValue = nullptr;           ///< what an event list tells, where that is one described value
    const JsonConverter* converter = nullptr;  ///< general JSON only, unless the kind is Custom

    /// Whether a value of this type is also an `other`.
    bool Is(const TypeInfo& other) const;

    /// Finds a field here or in a base; `object` moves to the subobject that declares it. Null when there is none.
    const FieldInfo* FindField(std::string_view fieldName, void*& object) const;

    /// Finds an operation here or in a base, in the same way.
    const OperationInfo* FindOperation(std::string_view operationName, void*& object) const;

    /// The name of an enumeration's value; its number when it has no name.
    std::string ValueName(std::int64_t value) const;
};

/// The reflected type of that name, or null. Builtin types and containers aren't listed.
const TypeInfo* FindType(std::string_view name);

/// Every listed type, sorted by name.
std::vector<const TypeInfo*> AllTypes();

/// Names that two listed types share. Files could not tell such types apart, so a test wants this empty.
std::vector<std::string_view> AmbiguousTypeNames();

/// Puts a type on the list that `FindType` searches. The REFLECT macros do this.
struct TypeRegistration {
    explicit TypeRegistration(TypeGetter type);
};

}  // namespace Engine
