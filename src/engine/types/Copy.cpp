/*
 * Copies objects and walks their handles from the type description alone, without the C++ type.
 * The first call for a type flattens it and its bases into a Plan of offsets, which CopyFields and
 * VisitReferences then run through; the plans stay in one table shared by both. Plain fields
 * travel as blocks of bytes, others through their type's own copy function, and records without
 * one through a nested CopyFields. Computed members pass through a temporary value in either walk.
 */
#include "engine/types/Copy.h"

#include <algorithm>
#include <cstring>
#include <unordered_map>

#include "engine/base/FirstUse.h"
#include "engine/types/Scratch.h"

namespace Engine {
namespace {

/// What there is to do for one type, worked out once. Offsets count from the whole object.
struct Plan {
    struct Bytes {
        std::size_t offset;
        std::size_t size;
    };
    struct Part {
        std::size_t offset;
        const TypeInfo* type;
    };
    struct Computed {
        std::size_t offset;  ///< of the base that declares it
        const FieldInfo* field;
        bool leadsToReference;
    };

    std::vector<Bytes> bytes;
    std::vector<Part> values;      ///< copied by their own type
    std::vector<Part> records;     ///< can't be copied whole
    std::vector<Part> references;  ///< handles, and what may hold some
    std::vector<Computed> computed;
};

bool LeadsToReference(const TypeInfo& type, std::vector<const TypeInfo*>& seen) {
    if (type.kind == TypeKind::Reference) return true;
    // A type that contains itself adds nothing new.
    if (std::ranges::find(seen, &type) != seen.end()) return false;
    // The list is shared by siblings as well as nested types: had an earlier look at this type
    // found a handle, the search would have ended there with true.
    seen.push_back(&type);
    if (type.list) return LeadsToReference(type.list->element(), seen);
    if (type.map) return LeadsToReference(type.map->value(), seen);
    if (type.optional) return LeadsToReference(type.optional->value(), seen);
    if (type.pair) return LeadsToReference(type.pair->first(), seen) || LeadsToReference(type.pair->second(), seen);
    return std::ranges::any_of(type.bases, [&](const BaseInfo& base) { return LeadsToReference(base.type(), seen); }) ||
           std::ranges::any_of(type.fields,
                               [&](const FieldInfo& field) { return LeadsToReference(field.type(), seen); });
}

bool LeadsToReference(const TypeInfo& type) {
    std::vector<const TypeInfo*> seen;
    return LeadsToReference(type, seen);
}

/// `part` is the base at hand inside the object; a base's place can only be asked of a real object.
void AddFields(Plan& plan, const TypeInfo& type, const char* object, void* part) {
    for (const BaseInfo& base : type.bases) AddFields(plan, base.type(), object, base.upcast(part));
    const std::size_t start = static_cast<const char*>(part) - object;
    for (const FieldInfo& field : type.fields) {
        const TypeInfo& fieldType = field.type();
        const bool leads = LeadsToReference(fieldType);
        if (field.IsComputed()) {
            // A read-only member can't be written back, so it is neither copied nor visited.
            if (!field.readOnly) plan.computed.push_back({start, &field, leads});
            continue;
        }
        const std::size_t offset = start + field.offset;
        // Noted in addition to the copying below: a field may be copied in one way and still be
        // walked for handles.
        if (leads) plan.references.push_back({offset, &fieldType});
        if (!fieldType.isPlainData) {
            (fieldType.copy ? plan.values : plan.records).push_back({offset, &fieldType});
        } else if (!plan.bytes.empty() && plan.bytes.back().offset + plan.bytes.back().size == offset) {
            // Fields without a gap share one block: 4 bytes at offset 8 and 4 more at 12 become 8
            // bytes at 8. A field at 24 would then start a new block, so the gap between isn't
            // copied.
            plan.bytes.back().size += fieldType.size;
        } else {
            plan.bytes.push_back({offset, fieldType.size});
        }
    }
}

const Plan& PlanOf(const TypeInfo& type, const void* object) {
    // Nested CopyFields and VisitReferences calls may add plans while their caller still loops
    // over its own. References into an unordered_map survive that, even when it rehashes.
    static FirstUse<std::unordered_map<const TypeInfo*, Plan>> plans;
    const auto [entry, isNew] = plans->try_emplace(&type);
    // The first object supplies the places of the bases; the offsets gained from it serve all
    // later objects of the type.
    if (isNew) AddFields(entry->second, type, static_cast<const char*>(object), const_cast<void*>(object));
    return entry->second;
}

void VisitValue(const TypeInfo& type, void* value, const ReferenceVisitor& visit) {
    if (type.reference) {
        visit(*type.reference, value);
    } else if (type.list) {
        const TypeInfo& element = type.list->element();
        const std::size_t count = type.list->count(value);
        for (std::size_t i = 0; i < count; ++i) VisitValue(element, type.list->at(value, i), visit);
    } else if (type.map) {
        struct Context {
            const TypeInfo& type;
            const ReferenceVisitor& visit;
        } context{type.map->value(), visit};
        // The callback captures nothing, so what it needs travels through the opaque pointer. The
        // cast lets the visitor store another object in the entry.
        type.map->each(value, &context, [](void* opaque, const void*, const void* value) {
            const Context& context = *static_cast<Context*>(opaque);
            VisitValue(context.type, const_cast<void*>(value), context.visit);
        });
    } else if (type.pair) {
        VisitValue(type.pair->first(), type.pair->firstOf(value), visit);
        VisitValue(type.pair->second(), type.pair->secondOf(value), visit);
    } else if (type.optional) {
        if (void* inner = type.optional->get(value)) VisitValue(type.optional->value(), inner, visit);
    } else if (type.kind == TypeKind::Record) {
        // A nested record has its own plan, with offsets that count from its own start.
        VisitReferences(type, value, visit);
    }
}

}  // namespace

void CopyFields(const TypeInfo& type, void* to, const void* from) {
    const Plan& plan = PlanOf(type, from);
    char* const target = static_cast<char*>(to);
    const char* const source = static_cast<const char*>(from);
    for (const auto& [offset, size] : plan.bytes) std::memcpy(target + offset, source + offset, size);
    for (const auto& [offset, part] : plan.values) part->copy(target + offset, source + offset);
    for (const auto& [offset, part] : plan.records) CopyFields(*part, target + offset, source + offset);
    for (const auto& [offset, field, leads] : plan.computed) {
        // Reader and writer work on whole values, so each member gets a temporary of its type
        // between source and target.
        const Scratch value(field->type());
        field->get(source + offset, value.Get());
        field->set(target + offset, value.Get());
    }
}

void VisitReferences(const TypeInfo& type, void* object, const ReferenceVisitor& visit) {
    const Plan& plan = PlanOf(type, object);
    char* const start = static_cast<char*>(object);
    for (const auto& [offset, part] : plan.references) VisitValue(*part, start + offset, visit);
    for (const auto& [offset, field, leads] : plan.computed) {
        if (!leads) continue;
        const Scratch value(field->type());
        field->get(start + offset, value.Get());
        VisitValue(field->type(), value.Get(), visit);
        // The visitor saw a temporary, so a handle it replaced reaches the object through the
        // writer alone. The writer runs even when nothing was replaced.
        field->set(start + offset, value.Get());
    }
}

}  // namespace Engine
