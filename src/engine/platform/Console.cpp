/*
 * Turns each message into text on the standard error output and then hands it to the subscribers.
 * All the public writing functions build a `Message` and pass it to `Write`, which calls `Print`
 * first, so the text is out even when a subscriber fails. The switch for errors only is looked at
 * in `Print` alone and so doesn't touch what subscribers get.
 */
#include "engine/platform/Console.h"

#include <cstdio>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"

namespace Engine {
namespace {

bool printsErrorsOnly = false;

// Puts the whole message into one string for a single `fputs`. A plain log is just its text; other
// types get their name in front and, if there is a trace, a second line with it.
void Print(const Console::Message& message) {
    if (printsErrorsOnly && (message.type == LogType::Log || message.type == LogType::Warning)) return;
    std::string line;
    if (message.type != LogType::Log) line += TypeOf<LogType>().ValueName(std::int64_t(message.type)) + ": ";
    line += message.text + "\n";
    if (message.type != LogType::Log && !message.trace.empty()) line += "  at " + message.trace + "\n";
    std::fputs(line.c_str(), stderr);
}

// A subscriber that writes to the console comes back in here. `telling` is then still set, so the
// inner message is printed and not raised, which would otherwise go round without end.
void Write(const Console::Message& message) {
    static bool telling = false;

    Print(message);
    if (telling) return;
    telling = true;
    try {
        Console::Written().Raise(message);
    } catch (const std::exception& error) {
        // Goes straight to `Print`, for the subscribers are what has just failed.
        const ErrorDescription description = Describe(error);
        Print({description.message, description.trace, LogType::Exception});
    } catch (...) {
        Print({"a subscriber of the console failed", "", LogType::Exception});
    }
    // Reached after a failure as well, since both handlers end here; otherwise no later message
    // would be raised.
    telling = false;
}

}  // namespace

void Console::SetPrintsErrorsOnly(bool value) {
    printsErrorsOnly = value;
}

void Console::Log(const std::string& message, std::source_location place) {
    Write({message, DescribePlace(place), LogType::Log});
}

void Console::Warning(const std::string& message, std::source_location place) {
    Write({message, DescribePlace(place), LogType::Warning});
}

void Console::Error(const std::string& message, std::source_location place) {
    Write({message, DescribePlace(place), LogType::Error});
}

void Console::Exception(const std::exception_ptr& error) {
    ErrorDescription description = Describe(error);
    Write({std::move(description.message), std::move(description.trace), LogType::Exception});
}

void Console::Exception(const std::exception& error) {
    ErrorDescription description = Describe(error);
    Write({std::move(description.message), std::move(description.trace), LogType::Exception});
}

Event<const Console::Message&>& Console::Written() {
    static FirstUse<Event<const Message&>> written;
    return written;
}

}  // namespace Engine
