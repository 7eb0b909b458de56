#pragma once

#include <functional>
#include <utility>

#include "core/Vrumble.h"
#include "engine/events/Stream.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

enum class TransactionResult { Succeed = 0, Failed = 1 };
ENUM_NAMES(TransactionResult, Succeed, Failed)

constexpr bool IsSucceed(TransactionResult result) {
    return result == TransactionResult::Succeed;
}

/// A way to come by something: paying its price, for example.
class ITransaction {
public:
    virtual ~ITransaction() = default;
    /// Does it, and tells the observer how it went.
    virtual void Provide(Observer<TransactionResult> observer) = 0;
};

/// The callback takes a TransactionResult, or a bool: whether it succeeded.
template <std::invocable<TransactionResult> Callback>
void Provide(ITransaction& transaction, Callback onResult) {
    transaction.Provide({.next = std::move(onResult)});
}
template <std::invocable<bool> Callback>
requires(!std::invocable<Callback, TransactionResult>) void Provide(ITransaction& transaction, Callback onResult) {
    transaction.Provide({.next = [onResult](TransactionResult result) { onResult(IsSucceed(result)); }});
}

}  // namespace Vrumble
