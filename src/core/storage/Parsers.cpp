/*
 * Runs one of two JSON readers on a value of a type given at run time. Both ways share one
 * wrapper, which logs a failure and raises it again.
 */
#include "core/storage/Parsers.h"

#include "engine/base/Text.h"
#include "engine/platform/Console.h"
#include "engine/types/Json.h"

namespace Vrumble {
namespace {

void Parse(void (*read)(std::string_view, const TypeInfo&, void*), const std::string& json, const TypeInfo& type,
           void* value) {
    try {
        read(json, type, value);
    } catch (...) {
        Console::Error("Some problems when parse json to type " + std::string(type.name) + "\n" + json);
        throw;
    }
}

}  // namespace

void Parsers::JsonGeneral(const std::string& json, const TypeInfo& type, void* value) {
    // Blank text leaves the value untouched; JsonPlain hands even that to its reader.
    if (!IsBlank(json)) Parse(&GeneralJson::Read, std::string(Trim(json)), type, value);
}

void Parsers::JsonPlain(const std::string& json, const TypeInfo& type, void* value) {
    Parse(&PlainJson::Read, json, type, value);
}

}  // namespace Vrumble
