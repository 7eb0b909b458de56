/*
 * Turns a caught failure and the failures behind it into one message and a list of places. The two
 * Append overloads call each other: the one for pointers rethrows to get at the exception, the
 * other writes its part and then goes on to the inner failure, so the outermost comes first.
 */
#include "engine/base/Error.h"

namespace Engine {
namespace {

void Append(ErrorDescription& description, const std::exception_ptr& error);

void Append(ErrorDescription& description, const std::exception& failure) {
    const auto* error = dynamic_cast<const Error*>(&failure);
    if (!description.message.empty()) description.message += " ---> ";
    description.message.append(error ? error->Kind() : "error").append(": ").append(failure.what());
    if (error) {
        if (!description.trace.empty()) description.trace += '\n';
        description.trace += DescribePlace(error->Place());
        // An Error is followed through its own inner failure; std::nested_exception is looked at
        // only for other exceptions.
        if (error->Inner()) Append(description, error->Inner());
    } else if (const auto* outer = dynamic_cast<const std::nested_exception*>(&failure); outer && outer->nested_ptr()) {
        Append(description, outer->nested_ptr());
    }
}

void Append(ErrorDescription& description, const std::exception_ptr& error) {
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& failure) {
        Append(description, failure);
    } catch (...) {
        // A runtime_error is no Error, so this adds "error: ..." to the message and no place to
        // the trace.
        Append(description, std::runtime_error("something that isn't an exception was thrown"));
    }
}

}  // namespace

Error::Error(const std::string& message, std::exception_ptr inner, std::source_location place)
    : std::runtime_error(message), inner(std::move(inner)), place(place) {}

ErrorDescription Describe(const std::exception_ptr& error) {
    ErrorDescription description;
    // Rethrowing a null pointer is undefined, so null gives an empty description.
    if (error) Append(description, error);
    return description;
}

ErrorDescription Describe(const std::exception& error) {
    ErrorDescription description;
    Append(description, error);
    return description;
}

std::string DescribePlace(const std::source_location& place) {
    // The path depends on where the project was built; what follows the source root doesn't.
    std::string_view file = place.file_name();
    // "/build/src/engine/base/Error.cpp" becomes "src/engine/base/Error.cpp"; a path without
    // "/src/" stays whole.
    if (const std::size_t root = file.rfind("/src/"); root != std::string_view::npos) file.remove_prefix(root + 1);
    return std::string(file) + ":" + std::to_string(place.line()) + " " + place.function_name();
}

}  // namespace Engine
