/*
 * Registers the base price assets and lets a price serve as a transaction by translating the
 * payment's result for an observer.
 */
#include "economy/prices/ScriptablePrice.h"

namespace Vrumble {

DEFINE_TYPE(BaseTransaction, BASES(Asset))
DEFINE_TYPE(ScriptablePrice, BASES(BaseTransaction))
DEFINE_TYPE(BaseScriptablePriceContainer, BASES(ScriptablePrice))

void ScriptablePrice::Provide(Observer<TransactionResult> observer) {
    try {
        Pay([&](const PurchaseResult& result) {
            // Any result but success becomes Failed and still completes; `failed` is kept for
            // thrown exceptions.
            if (observer.next)
                observer.next(result.IsSuccess() ? TransactionResult::Succeed : TransactionResult::Failed);
            if (observer.completed) observer.completed();
        });
    } catch (...) {
        // Without a `failed` callback the exception goes on to the caller.
        if (!observer.failed) throw;
        observer.failed(std::current_exception());
    }
}

}  // namespace Vrumble
