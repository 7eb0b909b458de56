#pragma once

#include <functional>
#include <string>
#include <utility>

#include "core/Vrumble.h"
#include "engine/base/Error.h"
#include "engine/platform/Console.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Something that one part of the game asks for and another carries out, without either knowing the other.
template <class... Args>
class ExecutionCommand {
public:
    using Executor = std::function<void(Args...)>;

    explicit ExecutionCommand(std::string name) : name(std::move(name)) {}

    const std::string& Name() const { return name; }
    bool HasExecutor() const { return executor && (!isOwned || owner); }

    /// Takes the place of any earlier one, for good. Null leaves the command without.
    void SetExecutor(Executor value) {
        executor = std::move(value);
        isOwned = false;
    }
    /// Ends with its owner: from then on the command has none.
    void SetExecutor(Object& executorOwner, Executor value) {
        executor = std::move(value);
        owner = &executorOwner;
        isOwned = true;
    }

    /// The console hears of a command that nobody carries out, and the caller goes on. What the executor throws
    /// reaches the caller, except with one argument: then the console hears of that, too.
    void Execute(Args... args) const {
        if (!HasExecutor()) {
            Console::Exception(InvalidOperationError("Не назначена в исполнение команда " + name));
            return;
        }
        const Executor current = executor;  // it may put another in its place
        if constexpr (sizeof...(Args) == 1) {
            try {
                current(std::forward<Args>(args)...);
            } catch (...) {
                Console::Error("command throws exception!");
                Console::Exception(std::current_exception());
            }
        } else {
            current(std::forward<Args>(args)...);
        }
    }

private:
    std::string name;
    Executor executor;
    Handle<Object> owner;
    bool isOwned = false;
};

}  // namespace Vrumble
