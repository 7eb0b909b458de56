#include "core/storage/Parsers.h"

#include "engine/platform/Console.h"
#include "engine/types/Json.h"

namespace Vrumble {
namespace {

std::string Trimmed(const std::string& text) {
    constexpr const char* blanks = " \t\r\n\v\f";
    const std::size_t begin = text.find_first_not_of(blanks);
    return begin == std::string::npos ? "" : text.substr(begin, text.find_last_not_of(blanks) - begin + 1);
}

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
    if (!json.empty()) Parse(&GeneralJson::Read, Trimmed(json), type, value);
}

void Parsers::JsonPlain(const std::string& json, const TypeInfo& type, void* value) {
    Parse(&PlainJson::Read, json, type, value);
}

}  // namespace Vrumble
