#pragma once

#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>

#include "engine/types/Json.h"

namespace Engine {

/// A JSON file under `resources/`, written by a person: comments are welcome, and every complaint names the file, the
/// line and the place in it.
class DesignerFile {
public:
    /// Reads a file by its name from the resource root, extension included. Raises DataError for a file that is missing
    /// or isn't JSON.
    explicit DesignerFile(std::string name);
    ~DesignerFile();

    const std::string& Name() const { return name; }
    const JsonValue& Root() const { return *root; }

    /// The object's member of that name, or null. Raises DataError when `object` isn't one.
    const JsonValue* Member(const JsonValue& object, std::string_view member) const;
    /// Refuses every member that isn't named.
    void AllowOnly(const JsonValue& object, std::initializer_list<std::string_view> members) const;

    /// Raises DataError. `place` is a value of this very file, not a copy of one.
    [[noreturn]] void Fail(const JsonValue& place, std::string_view problem) const;

private:
    /// The parser keeps members of the same name.
    void RefuseRepeated(const JsonValue& value) const;

    std::string name;
    std::string text;
    std::unique_ptr<const JsonValue> root;
};

}  // namespace Engine
