/*
 * Ends running things once, through a target that all copies of a disposable share. A set collects
 * disposables and ends them together; ends may call back into the set, so its state is changed
 * before they run.
 */
#include "engine/events/Disposable.h"

#include <algorithm>
#include <utility>

#include "engine/platform/Console.h"

namespace Engine {
namespace {

class FunctionTarget final : public Disposable::Target {
public:
    explicit FunctionTarget(std::function<void()> end) : end(std::move(end)) {}

    void End() override {
        // The function is taken out before it runs, so a call to End from inside it does nothing
        // and HasEnded is already true.
        if (const auto action = std::exchange(end, nullptr)) action();
    }
    bool HasEnded() const override { return !end; }

private:
    std::function<void()> end;
};

}  // namespace

Disposable::Disposable(std::function<void()> end) : target(std::make_shared<FunctionTarget>(std::move(end))) {}

void Disposable::Dispose() const {
    // The end may destroy whoever holds this disposable.
    if (const auto kept = target) kept->End();
}

DisposableSet::DisposableSet(DisposableSet&& other) noexcept
    : members(std::exchange(other.members, {})), disposed(std::exchange(other.disposed, false)) {}

DisposableSet& DisposableSet::operator=(DisposableSet&& other) noexcept {
    if (this == &other) return *this;
    Clear();
    members = std::exchange(other.members, {});
    disposed = std::exchange(other.disposed, false);
    return *this;
}

DisposableSet::~DisposableSet() {
    Dispose();
}

const Disposable& DisposableSet::Add(const Disposable& disposable) {
    if (disposed) {
        disposable.Dispose();
        return disposable;
    }
    // Sweeping only at a limit of twice the survivors keeps adding cheap: 20 members with 5 living
    // leave a limit of 10.
    if (members.size() >= roomForLiving) {
        std::erase_if(members, [](const Disposable& member) { return member.IsDisposed(); });
        roomForLiving = std::max<std::size_t>(8, members.size() * 2);
    }
    members.push_back(disposable);
    return disposable;
}

void DisposableSet::Clear() {
    // The list is emptied first, so what an end adds goes into the new list and doesn't disturb
    // this loop.
    for (const Disposable& member : std::exchange(members, {})) Guarded([&] { member.Dispose(); });
}

void DisposableSet::Dispose() {
    // Set before clearing, so that whatever an end adds is ended at once.
    disposed = true;
    Clear();
}

std::size_t DisposableSet::Count() const {
    return std::count_if(members.begin(), members.end(), [](const Disposable& member) { return !member.IsDisposed(); });
}

}  // namespace Engine
