#pragma once

#include <exception>
#include <source_location>
#include <string>

#include "engine/events/Event.h"
#include "engine/types/Reflect.h"

namespace Engine {

/// Kinds of console messages; logs store the numbers.
enum class LogType { Error = 0, Assert = 1, Warning = 2, Log = 3, Exception = 4 };
ENUM_NAMES(LogType, Error, Assert, Warning, Log, Exception)

/// Where everybody writes what a developer should know. Goes to the standard error output and to subscribers.
class Console {
public:
    static void Log(const std::string& message, std::source_location place = std::source_location::current());
    static void Warning(const std::string& message, std::source_location place = std::source_location::current());
    static void Error(const std::string& message, std::source_location place = std::source_location::current());
    /// A caught failure, with the place that raised it.
    static void Exception(const std::exception_ptr& error);
    static void Exception(const std::exception& error);

    /// Keeps notes and warnings off the terminal. Subscribers still hear everything.
    static void SetPrintsErrorsOnly(bool value);

    struct Message {
        std::string text;
        std::string trace;  ///< at least the place that wrote it
        LogType type = LogType::Log;
    };
    /// A message written while subscribers hear another reaches the output only.
    static Event<const Message&>& Written();
};

/// Runs `action`; what it throws goes to the console. For every call out of a loop that has to go on.
template <class Action>
void Guarded(Action&& action) noexcept {
    try {
        action();
    } catch (...) {
        Console::Exception(std::current_exception());
    }
}

}  // namespace Engine
