/*
 * Note adds annotations to one list for the whole program, and Find walks it from the front, so
 * the earliest entry wins.
 */
#include "core/names/NameAnnotation.h"

#include <deque>

#include "engine/base/FirstUse.h"

namespace Vrumble {

namespace {

struct AnnotatedField {
    TypeGetter owner;  ///< its table is still being written when the field is noted
    std::string_view name;
    NameAnnotation annotation;
};

// A deque leaves its elements in place when it grows at the end, so pointers from Find outlast
// later calls of Note.
std::deque<AnnotatedField>& AnnotatedFields() {
    static FirstUse<std::deque<AnnotatedField>> fields;
    return fields;
}

}  // namespace

std::string_view NameAnnotation::Note(TypeGetter owner, std::string_view field) const {
    AnnotatedFields().push_back({owner, field, *this});
    return field;
}

const NameAnnotation* NameAnnotation::Find(const TypeInfo& owner, std::string_view field) {
    for (const AnnotatedField& each : AnnotatedFields())
        if (each.name == field && &each.owner() == &owner) return &each.annotation;
    return nullptr;
}

}  // namespace Vrumble
