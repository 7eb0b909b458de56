#pragma once

#include <exception>
#include <source_location>
#include <stdexcept>
#include <string>
#include <string_view>

namespace Engine {

/// Base of every failure that our own code raises. It keeps the place that raised it, which serves as
/// the stack trace in logs, and the failure behind it where there is one.
class Error : public std::runtime_error {
public:
    explicit Error(const std::string& message, std::exception_ptr inner = nullptr,
                   std::source_location place = std::source_location::current());

    /// What kind of failure this is, as logs name it ("invalid operation").
    virtual std::string_view Kind() const noexcept { return "error"; }

    const std::exception_ptr& Inner() const noexcept { return inner; }
    const std::source_location& Place() const noexcept { return place; }

private:
    std::exception_ptr inner;
    std::source_location place;
};

// Kinds that add nothing but their name.
#define ENGINE_ERROR_KIND(Type, Base, kindName)                              \
    class Type : public Base {                                               \
    public:                                                                  \
        using Base::Base;                                                    \
        std::string_view Kind() const noexcept override { return kindName; } \
    }

ENGINE_ERROR_KIND(ArgumentError, Error, "argument");
ENGINE_ERROR_KIND(IndexError, Error, "index out of range");
ENGINE_ERROR_KIND(InvalidOperationError, Error, "invalid operation");
ENGINE_ERROR_KIND(NotImplementedError, Error, "not implemented");
ENGINE_ERROR_KIND(NotSupportedError, Error, "not supported");
ENGINE_ERROR_KIND(ConversionError, Error, "conversion");
ENGINE_ERROR_KIND(NullReferenceError, Error, "null reference");
ENGINE_ERROR_KIND(IoError, Error, "input/output");
/// Designer data or a stored text that can't be read; the message names file and place where they are known.
ENGINE_ERROR_KIND(DataError, Error, "data");

#undef ENGINE_ERROR_KIND

/// An argument that has to be given was not. The message and `ArgumentName` are the argument's name.
class MissingArgumentError : public ArgumentError {
public:
    explicit MissingArgumentError(const std::string& argumentName,
                                  std::source_location place = std::source_location::current())
        : ArgumentError(argumentName, nullptr, place) {}
    std::string_view Kind() const noexcept override { return "missing argument"; }
    std::string_view ArgumentName() const noexcept { return what(); }
};

/// An argument lies outside what is allowed.
class OutOfRangeError : public ArgumentError {
public:
    OutOfRangeError(std::string argumentName, const std::string& message,
                    std::source_location place = std::source_location::current())
        : ArgumentError(message, nullptr, place), argumentName(std::move(argumentName)) {}
    std::string_view Kind() const noexcept override { return "out of range"; }
    std::string_view ArgumentName() const noexcept { return argumentName; }

private:
    std::string argumentName;
};

/// What a caught failure says: kind, message, place and inner failures. Works for any exception.
struct ErrorDescription {
    std::string message;  ///< "kind: message", inner failures after " ---> "
    std::string trace;    ///< the places that raised it, a line each, the outermost first; "" when nobody knows
};
ErrorDescription Describe(const std::exception_ptr& error);
ErrorDescription Describe(const std::exception& error);

/// "src/engine/base/Error.cpp:12 void Function()", as every trace names a place.
std::string DescribePlace(const std::source_location& place);

}  // namespace Engine
