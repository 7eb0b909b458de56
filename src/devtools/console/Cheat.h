#pragma once

#include <exception>
#include <functional>
#include <string>
#include <utility>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

using CheatArgs = std::vector<std::string>;
/// Returns the reply.
using CheatHandler = std::function<std::string(const CheatArgs&)>;

/// A command of the developers' console.
struct Cheat {
    static Cheat Create(CheatHandler handler, int minArgsCount) { return {std::move(handler), minArgsCount, false}; }
    static Cheat Create_AccessRequired(CheatHandler handler, int minArgsCount) {
        return {std::move(handler), minArgsCount, true};
    }

    /// The handler's reply, or why it wasn't asked.
    std::string Invoke(const CheatArgs& args) const;

    CheatHandler handler;
    int minArgsCount = 0;
    bool requireAccess = false;
};

/// A line as it was typed, without its prefix.
struct CheatCommand {
    static CheatCommand FromInput(const std::string& input);

    std::string name;  ///< in small letters
    CheatArgs args;
};

struct CheatResult {
    std::string response;
    std::exception_ptr exception;
};

}  // namespace Vrumble
